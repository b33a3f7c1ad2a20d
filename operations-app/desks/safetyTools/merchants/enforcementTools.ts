import { path } from '../../../api/request';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import type { ToolCardData } from '../../../desk-kit/tools/ToolCard';
import { orElse } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { violations } from '../queries';

export const ENFORCEMENT_TOOLS: ToolCardData[] = [
  {
    title: 'Violations, repeat violators, affected orders and appeals',
    answer: { read: violations, failed: 'Could not load the violations.' },
  },
  {
    title: 'Report a violation',
    note: 'A complaint is not proof: a report starts as REPORTED and changes nothing until it is enforced.',
    rows: [
      {
        fields: {
          vmerchant: 'Merchant id',
          vcode: 'Policy code',
          vsev: 'Severity (optional)',
          vdesc: 'What happened (internal)',
          vlist: 'Listing ids (comma)',
        },
        actions: [
          {
            label: 'Record',
            variant: 'primary',
            needs: ['vmerchant', 'vcode', 'vdesc'],
            path: '/operations/marketplace-trust/violations',
            body: {
              merchantId: 'vmerchant',
              policyCode: 'vcode',
              severity: 'vsev',
              description: 'vdesc',
              listingIds: orElse('vlist', []),
            },
            ok: 'Violation recorded.',
            show: true,
          },
        ],
      },
    ],
  },
  {
    title: 'Act on a violation',
    note: 'Actions: investigate, enforce (action, reason the merchant reads, corrective step, end date; appeal allowed unless "no"), dismiss (reason), lift (reason). A suspension or order restriction lists the merchant\'s open orders below for a decision and tells each customer; nothing is cancelled automatically.',
    rows: [
      {
        fields: {
          vid: 'Violation id',
          vact: 'investigate / enforce / dismiss / lift',
          vaction: 'Enforcement action',
          vmr: 'Reason for the merchant',
          vfix: 'Corrective step',
          vexp: 'Ends (ISO)',
          vapp: 'Appeal allowed (yes/no)',
          vreason: 'Internal reason',
        },
        actions: [
          {
            label: 'Apply',
            variant: 'primary',
            needs: ['vid', 'vact'],
            path: (typed) =>
              path`/operations/marketplace-trust/violations/${typed('vid')}/${typed('vact')}`,
            replaces: asSeen(violations, recordWith({ violationId: 'vid' })),
            body: {
              action: 'vaction',
              merchantReason: 'vmr',
              correctiveAction: 'vfix',
              expiresAt: 'vexp',
              reason: 'vreason',
              appealAllowed: orElse('vapp', true),
            },
            ok: 'Violation updated.',
            show: true,
          },
          {
            label: 'Open',
            needs: ['vid'],
            method: 'GET',
            path: (typed) => path`/operations/marketplace-trust/violations/${typed('vid')}`,
            ok: 'Loaded.',
            show: true,
          },
        ],
      },
    ],
  },
  {
    title: 'Affected order / appeal',
    rows: [
      {
        fields: {
          aoid: 'Affected order row id',
          aoh: 'CONTINUE / CANCEL_AND_REFUND',
          aon: 'Why',
        },
        actions: [
          {
            label: 'Decide order',
            variant: 'primary',
            needs: ['aoid', 'aoh', 'aon'],
            path: (typed) =>
              path`/operations/marketplace-trust/affected-orders/${typed('aoid')}/decide`,
            replaces: asSeen(violations, recordWith({ affectedOrderId: 'aoid' })),
            body: { handling: 'aoh', note: 'aon' },
            ok: 'Order decision recorded.',
            show: true,
          },
        ],
      },
      {
        fields: {
          apid: 'Appeal id',
          apd: 'UNDER_REVIEW / NEEDS_INFORMATION / UPHELD / REDUCED / REVERSED / CLOSED',
          apr: 'Reason',
          apto: 'Reduced to (action)',
        },
        actions: [
          {
            label: 'Decide appeal',
            variant: 'primary',
            needs: ['apid', 'apd'],
            path: (typed) => path`/operations/marketplace-trust/appeals/${typed('apid')}/decide`,
            replaces: asSeen(violations, recordWith({ appealId: 'apid' })),
            body: { decision: 'apd', reason: 'apr', reducedTo: 'apto' },
            ok: 'Appeal updated.',
            show: true,
          },
        ],
      },
    ],
  },
];
