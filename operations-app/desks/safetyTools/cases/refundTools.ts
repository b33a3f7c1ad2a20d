import { path } from '../../../api/request';
import type { ToolCardData } from '../../../desk-kit/tools/ToolCard';

export const REFUND_DECISION_VIEWS = ['rejected', 'approved', 'failed', 'reconciliation'] as const;
export type RefundDecisionView = (typeof REFUND_DECISION_VIEWS)[number];

export const ABOUT_REFUND_DECISIONS =
  'A rejection is a decision; a failed payment is not a rejection. Reject a refund on the Refunds screen with a reason code (RETURN_NOT_ELIGIBLE, RETURN_WINDOW_EXPIRED, PRODUCT_CONDITION_NOT_ELIGIBLE, REQUIRED_COMPONENTS_MISSING, RETURN_REASON_NOT_SUPPORTED, DUPLICATE_REFUND_REQUEST, REFUND_ALREADY_COMPLETED, INSPECTION_FAILED, INSUFFICIENT_EVIDENCE, POLICY_REQUIREMENT_NOT_MET, PAYMENT_RECONCILIATION_ISSUE).';

export const REFUND_TOOLS: ToolCardData[] = [
  {
    title: 'Reject a refund with a reason',
    rows: [
      {
        fields: { rid: 'Refund id', rcode: 'Reason code', rnote: 'Internal note' },
        actions: [
          {
            label: 'Reject',
            variant: 'primary',
            needs: ['rid', 'rcode'],
            path: (typed) => path`/operations/refunds/${typed('rid')}/reject`,
            body: { reasonCode: 'rcode', note: 'rnote' },
            ok: 'Refund rejected; reason recorded.',
            show: true,
          },
        ],
      },
    ],
  },
  {
    title: 'Reopen a rejected refund',
    rows: [
      {
        fields: { did: 'Decision id', onote: 'Why (required)' },
        actions: [
          {
            label: 'Reopen',
            variant: 'primary',
            needs: ['did', 'onote'],
            path: (typed) => path`/operations/refund-decisions/${typed('did')}/override`,
            body: { note: 'onote' },
            ok: 'A new refund request was opened; approve it on the Refunds screen.',
            show: true,
          },
        ],
      },
    ],
  },
];
