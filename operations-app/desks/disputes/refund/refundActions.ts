import {
  adjustRefundAmount,
  approveRefund,
  type RefundPreview,
  rejectRefund,
} from '../../../api/refunds/refunds';
import type { StillSo } from '../../../api/request';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';

const LEDGER_TEXTS: Readonly<Record<string, string>> = {
  REVERSES_POSTED_ENTRIES: 'Reverses the posted ledger entries.',
  ALREADY_SETTLED_AT_RETURN: 'Already settled when the parcel was returned.',
};

export const ledgerText = ({ ledger }: RefundPreview): string =>
  LEDGER_TEXTS[ledger] ?? 'Nothing posted yet for this line.';

export const customerReceives = ({ currency, customer_receives, provider }: RefundPreview) =>
  `${currency} ${customer_receives}${provider ? ` via ${provider}` : ''}`;

/** The part that is asked for, and why. */
export interface PartialRefund {
  amount: string;
  note: string;
}

interface RefundAction {
  words: (refund: RefundPreview, part: PartialRefund) => DecisionWords;
  /** @param refund As the worker saw it. */
  send: (refund: RefundPreview, part: PartialRefund, still: StillSo) => Promise<unknown>;
  done: string;
}

export const REFUND_ACTIONS = {
  PARTIAL: {
    words: ({ requested_amount, currency }, { amount }) => ({
      title: 'Request a partial refund?',
      confirmLabel: 'Send request',
      body: `You are asking to refund ${amount} instead of ${requested_amount} ${currency}. Nothing changes yet: a different Finance worker must confirm it, and only then is the refund lowered, approved and paid.`,
    }),
    send: ({ refund_id, version }, part) =>
      adjustRefundAmount(refund_id, { ...part, expectedVersion: version }),
    done: 'The partial refund waits for a different Finance worker.',
  },
  APPROVE: {
    words: (refund) => ({
      title: 'Approve this refund?',
      confirmLabel: 'Approve',
      body: `The customer receives ${customerReceives(refund)}, as previewed by the server. Your approval is recorded.`,
    }),
    send: ({ refund_id }, _, still) => approveRefund(refund_id, still),
    done: 'The refund is approved. Its money is not yet confirmed as returned.',
  },
  REJECT: {
    words: () => ({
      title: 'Reject this refund?',
      confirmLabel: 'Reject',
      confirmVariant: 'danger',
      body: 'No money moves. The refund request is closed as rejected and your name is recorded.',
    }),
    send: ({ refund_id }, _, still) => rejectRefund(refund_id, still),
    done: 'The refund is rejected. No money moves.',
  },
} satisfies Record<string, RefundAction>;

export type RefundActionKey = keyof typeof REFUND_ACTIONS;
