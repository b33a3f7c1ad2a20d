import type { RefundQueueItem } from '../../../operations-app/api/refunds/refunds';
import type { PersonId } from './people';

interface RefundSeed {
  reason: string;
  /** Where absent, all that the order's first line cost. */
  amount?: number;
  kind?: RefundQueueItem['kind'];
  /** Of counter refunds, the worker who recorded it. */
  recordedBy?: PersonId;
  /** Where absent, it waits for a decision. */
  status?: 'APPROVED' | 'REJECTED';
  /** How the payouts ended. */
  payouts?: ('FAILED' | 'SUCCEEDED' | 'PROVIDER_REQUEST_SENT')[];
  /** Who has asked a second worker to approve it. */
  secondAskedBy?: PersonId;
}

const FIRST_PAID_BACK = 941;
const PAID_BACK = 22;

/** What customers want back, or got back, by the number of the order. */
export const REFUNDS: Readonly<Record<number, RefundSeed | undefined>> = {
  1003: { reason: 'ITEM_MISSING', amount: 6000 },
  987: { reason: 'WRONG_ITEM', amount: 65000 },
  1009: { reason: 'ITEM_NOT_SOLD', amount: 6000, kind: 'COUNTER', recordedBy: 'finance-officer' },
  1022: { reason: 'ITEM_MISSING', amount: 108_000 },
  1023: { reason: 'MERCHANT_REJECTED', kind: 'CANCELLATION' },
  1026: { reason: 'CUSTOMER_CANCELLED', kind: 'CANCELLATION' },
  1027: { reason: 'MERCHANT_CLOSED', kind: 'CANCELLATION' },
  1028: { reason: 'RETURNED_TO_MERCHANT', secondAskedBy: 'country-ceo' },
  1020: { reason: 'CHANGED_MIND', status: 'REJECTED' },
  1021: { reason: 'ITEM_DAMAGED', status: 'APPROVED', payouts: ['PROVIDER_REQUEST_SENT'] },
  1031: { reason: 'COMPLAINT_UPHELD', status: 'APPROVED', payouts: ['FAILED', 'SUCCEEDED'] },
  924: { reason: 'COMPLAINT_UPHELD', status: 'APPROVED', payouts: ['FAILED', 'FAILED'] },
  // Those of the past weeks, more than one page of them.
  ...Object.fromEntries(
    Array.from({ length: PAID_BACK }, (_, place) => [
      FIRST_PAID_BACK + place,
      { reason: 'ITEM_MISSING', status: 'APPROVED', payouts: ['SUCCEEDED'] },
    ]),
  ),
};

/** Full refunds above this need a second worker, in shillings. */
export const SECOND_APPROVAL_ABOVE = 60_000;
