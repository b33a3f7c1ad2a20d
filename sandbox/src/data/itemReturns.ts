/*
 * Describes sample returns of items: where the goods are, where the money is, and each stretch of
 * the way back. State, location, money and legs are separate fields that must tell the same story.
 * The list is meant to be read by position, so its order matters.
 */
import type { ItemReturnCase, ReturnLeg } from '../../../operations-app/api/returns/itemReturns';

/**
 * Taken from the service's own type, so a changed state or location there shows up here as a
 * compile error.
 */
type Facts = Pick<ItemReturnCase, 'state' | 'item_location' | 'money_state' | 'reason'>;

export interface ReturnSeed extends Facts {
  /** Why the merchant refused. */
  refused?: string;
  /**
   * May be empty, and may name a kind more than once; there is one entry for each file.
   */
  evidence: ('PHOTO' | 'VIDEO')[];
  /** The way back to the merchant, as far as it has come. */
  legs: Pick<ReturnLeg, 'origin_type' | 'destination_type' | 'status'>[];
}

/**
 * A finished way back through a collection point; each leg starts where the one before it ended.
 * Three returns share this one array, so changing it in place for one would change it for all
 * three.
 */
const AT_MERCHANT: ReturnSeed['legs'] = [
  { origin_type: 'CUSTOMER', destination_type: 'PUDO_STATION', status: 'RECEIVED' },
  { origin_type: 'PUDO_STATION', destination_type: 'MERCHANT', status: 'RECEIVED' },
];

/** What is told of the returns, in turn. */
export const RETURNS: ReturnSeed[] = [
  {
    state: 'AWAITING_OPERATIONS_DECISION',
    item_location: 'AT_MERCHANT',
    money_state: 'HELD',
    reason: 'It was damaged when I opened it.',
    refused: 'The item was used.',
    evidence: ['PHOTO', 'VIDEO', 'PHOTO'],
    legs: AT_MERCHANT,
  },
  {
    state: 'AWAITING_COLLECTION',
    item_location: 'WITH_CUSTOMER',
    money_state: 'HELD',
    reason: 'It is another colour than in the picture.',
    evidence: ['PHOTO'],
    legs: [
      { origin_type: 'CUSTOMER', destination_type: 'PUDO_STATION', status: 'PENDING' },
      { origin_type: 'PUDO_STATION', destination_type: 'MERCHANT', status: 'PENDING' },
    ],
  },
  {
    state: 'AWAITING_OPERATIONS_DECISION',
    item_location: 'AT_MERCHANT',
    money_state: 'HELD',
    reason: 'It is smaller than the description says.',
    refused: 'The label is missing.',
    evidence: [],
    legs: AT_MERCHANT,
  },
  {
    state: 'RETURNING_TO_MERCHANT',
    item_location: 'IN_TRANSIT',
    money_state: 'HELD',
    reason: 'I received two of them.',
    evidence: ['VIDEO'],
    legs: [{ origin_type: 'CUSTOMER', destination_type: 'MERCHANT', status: 'IN_TRANSIT' }],
  },
  {
    state: 'PAID_BACK',
    item_location: 'AT_MERCHANT',
    money_state: 'AVAILABLE_TO_CUSTOMER',
    reason: 'It came too late.',
    evidence: ['PHOTO'],
    legs: AT_MERCHANT,
  },
];
