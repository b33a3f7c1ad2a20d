import { path } from '../../../api/request';
import type { ToolCardData } from '../../../desk-kit/tools/ToolCard';

export const VERIFICATION_TOOLS: ToolCardData[] = [
  {
    title: 'Merchant verification checks',
    note: 'Approval (in Merchant verification) is refused while any check is FAILED or REQUIRES_REVIEW; checks still PENDING are recorded as passed by you.',
    rows: [
      {
        fields: { merchant: 'Merchant (merchant) id' },
        actions: [
          {
            label: 'Checks and history',
            needs: ['merchant'],
            method: 'GET',
            path: (typed) =>
              path`/operations/marketplace-trust/merchant-verifications/${typed('merchant')}/history`,
            ok: 'Loaded.',
            show: true,
          },
        ],
      },
      {
        fields: {
          chk: 'Check id',
          chs: 'PASSED / FAILED / REQUIRES_REVIEW / PENDING',
          chn: 'Note',
        },
        actions: [
          {
            label: 'Record check',
            variant: 'primary',
            needs: ['chk', 'chs'],
            path: (typed) =>
              path`/operations/marketplace-trust/verification-checks/${typed('chk')}`,
            body: { status: 'chs', note: 'chn' },
            ok: 'Check recorded.',
            show: true,
          },
        ],
      },
      {
        fields: {
          chtype:
            'Check type (IDENTITY, BUSINESS_INFORMATION, CONTACT, SETTLEMENT, MARKETPLACE_ELIGIBILITY)',
        },
        actions: [
          {
            label: 'Request information',
            needs: ['merchant', 'chtype', 'chn'],
            path: (typed) =>
              path`/operations/marketplace-trust/merchant-verifications/${typed('merchant')}/request-information`,
            body: { checkType: 'chtype', note: 'chn' },
            ok: 'Information requested.',
            show: true,
          },
          {
            label: 'Require re-verification',
            needs: ['merchant', 'chn'],
            path: (typed) =>
              path`/operations/marketplace-trust/merchant-verifications/${typed('merchant')}/require-reverification`,
            body: { reason: 'chn' },
            ok: 'Re-verification required.',
            show: true,
          },
        ],
      },
    ],
  },
];
