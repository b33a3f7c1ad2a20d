import type { InstalmentAction } from '../../api/instalments/instalments';
import { codeLabels } from '../../desk-kit/words';

/** For purchases and for their records. */
export const INSTALMENT_WORDS = {
  AWAITING_INITIAL_PAYMENT: 'Waiting for first payment',
  ACTIVE: 'Still paying',
  GRACE_PERIOD: 'Extra time',
  SUSPENDED: 'Payments paused',
  FULLY_PAID: 'Finished paying',
  FULFILMENT_STARTED: 'Item on its way',
  COMPLETED: 'Completed',
  CANCELLED: 'Cancelled',
  REFUND_PENDING: 'Refund being checked',
  REFUNDED: 'Refunded',
  REPLACED: 'Replaced',
  READY: 'Waiting',
  UNKNOWN: 'Being checked',
  SENDING: 'Processing',
  HELD: 'On hold',
  FAILED: 'Failed',
  APPLIED: 'Received',
  PAID: 'Paid',
  RELEASED: 'Released',
  TRANSFERRED: 'Transferred',
};

export const instalmentWord = codeLabels(INSTALMENT_WORDS);

export const INSTALMENT_FILTERS = [
  { value: 'attention', label: 'Needs help' },
  { value: 'all', label: 'All purchases' },
  { value: 'paying', label: 'Still paying' },
  { value: 'paid', label: 'Fully paid' },
  { value: 'refunds', label: 'Refunds' },
  { value: 'finished', label: 'Finished' },
];

export const INSTALMENT_SECTIONS = [
  { value: 'payments', label: 'Confirmed money' },
  { value: 'attempts', label: 'Payment checks' },
  { value: 'refunds', label: 'Purchase refunds' },
  { value: 'order-refunds', label: 'Order refunds' },
  { value: 'stock', label: 'Stock held' },
  { value: 'events', label: 'History' },
];

export const PLAN_ACTIONS: Readonly<Record<InstalmentAction, string>> = {
  suspend: 'Pause payments',
  resume: 'Resume payments',
  extend: 'Give more time',
};

export const INSTALMENT_REASONS = [
  { value: 'PAYMENT_CHECK', label: 'Check payment' },
  { value: 'STOCK_PROBLEM', label: 'Stock problem' },
  { value: 'CUSTOMER_REQUEST', label: 'Customer request' },
  { value: 'DISPUTE', label: 'Dispute' },
  { value: 'OTHER_REVIEW', label: 'Other review' },
];

/** Never rounded: a plan is settled to the last cent. */
export function shillings(amount: string | null | undefined): string {
  if (!amount) return '—';
  const [whole = '', fraction] = amount.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return `UGX ${grouped}${fraction && fraction !== '00' ? `.${fraction}` : ''}`;
}
