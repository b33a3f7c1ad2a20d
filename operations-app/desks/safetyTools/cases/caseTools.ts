import { path } from '../../../api/request';
import type { DisputeCaseRecord } from '../../../api/safetyTools/disputeCases';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import type { ToolCardData } from '../../../desk-kit/tools/ToolCard';
import { always, orElse, orStored, type ToolRow } from '../../../desk-kit/tools/tool';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { disputeCase, disputeWindows } from '../queries';

export const DISPUTE_CASE_VIEWS = [
  'new',
  'aging',
  'waiting_customer',
  'waiting_merchant',
  'waiting_partner',
  'waiting_logistics',
  'waiting_payment',
  'escalated',
  'approaching_deadline',
  'overdue',
  'resolved',
] as const;
export type DisputeCaseView = (typeof DISPUTE_CASE_VIEWS)[number];

/** What can be decided on a case in front of the worker, for the version that they see. */
export function decisionsOn({ dispute_id, version }: DisputeCaseRecord['case']): ToolRow {
  const replaces = asSeen(disputeCase(dispute_id), ({ case: now }) => ({
    status: now.status,
    version: now.version,
  }));
  return {
    fields: { note: 'Decision note / reason' },
    actions: [
      {
        label: 'Start review',
        replaces,
        known: 'versioned',
        path: path`/operations/dispute-cases/${dispute_id}/review`,
        body: { expectedVersion: always(version), note: 'note' },
        ok: 'Review started.',
      },
      {
        label: 'Escalate to senior review',
        replaces,
        known: 'versioned',
        needs: ['note'],
        path: path`/operations/dispute-cases/${dispute_id}/escalate`,
        body: { expectedVersion: always(version), note: 'note' },
        ok: 'Escalated.',
      },
    ],
  };
}

export const DETAILED_TOOLS: ToolCardData[] = [
  {
    title: 'Work a case',
    note: 'Actions: assign (team / owner), review, wait (party CUSTOMER / MERCHANT / PARTNER / PAYMENT_PROVIDER; team LOGISTICS for a PUDO station), decision-pending, escalate, estimate (from / to), resolve (REFUND_APPROVED, RETURN_APPROVED, REPLACEMENT, DELIVERY_REATTEMPT, MERCHANT_RESPONSE_ACCEPTED, CLAIM_REJECTED), close, reopen. A note is required for most. A refund outcome does not move money: approve the refund on the Refunds screen.',
    rows: [
      {
        fields: { case: 'Dispute id', ver: 'Version (from the case)' },
        actions: [
          {
            label: 'Open',
            needs: ['case'],
            method: 'GET',
            path: (typed) => path`/operations/dispute-cases/${typed('case')}`,
            ok: 'Loaded.',
            show: true,
          },
        ],
      },
      {
        fields: {
          act: 'Action',
          note: 'Note / reason',
          party: 'Party',
          team: 'Team',
          owner: 'Owner',
          res: 'Resolution',
          from: 'Estimate from (ISO)',
          to: 'Estimate to (ISO)',
        },
        actions: [
          {
            label: 'Apply',
            variant: 'primary',
            needs: ['case', 'act'],
            path: (typed) => path`/operations/dispute-cases/${typed('case')}/${typed('act')}`,
            body: {
              expectedVersion: 'ver',
              note: 'note',
              party: 'party',
              team: 'team',
              owner: 'owner',
              resolution: 'res',
              from: 'from',
              to: 'to',
            },
            ok: 'Case updated.',
            show: true,
          },
        ],
      },
      {
        fields: { ev: 'Evidence id', evs: 'ACCEPTED or NOT_SUFFICIENT' },
        actions: [
          {
            label: 'Record sufficiency',
            needs: ['case', 'ev', 'evs'],
            path: (typed) =>
              path`/operations/dispute-cases/${typed('case')}/evidence/${typed('ev')}/review`,
            body: { status: 'evs', note: 'note' },
            ok: 'Evidence reviewed.',
            show: true,
          },
          {
            label: 'Open file link',
            needs: ['case', 'ev'],
            method: 'GET',
            path: (typed) =>
              path`/operations/dispute-cases/${typed('case')}/evidence/${typed('ev')}/open`,
            ok: 'Loaded.',
            show: true,
          },
          {
            label: 'Who opened evidence',
            needs: ['case'],
            method: 'GET',
            path: (typed) => path`/operations/dispute-cases/${typed('case')}/evidence-access`,
            ok: 'Loaded.',
            show: true,
          },
        ],
      },
    ],
  },
  {
    title: 'Resolution windows',
    note: "A dispute type with no window gets no estimate. Hours from opening; merchant response hours set the merchant's deadline.",
    rows: [
      {
        fields: {
          wtype: 'Dispute type',
          wmin: 'Min hours',
          wmax: 'Max hours',
          wresp: 'Merchant response hours',
        },
        actions: [
          {
            label: 'Save',
            variant: 'primary',
            needs: ['wtype', 'wmin', 'wmax'],
            method: 'PUT',
            path: '/operations/dispute-resolution-rules',
            replaces: asSeen(disputeWindows, recordWith({ disputeType: 'wtype' })),
            body: {
              disputeType: 'wtype',
              minHours: 'wmin',
              maxHours: 'wmax',
              merchantResponseHours: orStored(orElse('wresp', null)),
            },
            ok: 'Window saved.',
          },
        ],
      },
    ],
    answer: { read: disputeWindows, failed: 'Could not load the resolution windows.' },
  },
];
