/*
 * Lists sample purchases paid in parts, one or more for each state they can be shown in. The
 * figures of a record have to agree with its state, and nothing here checks that, so a change of
 * state usually means changing paid, left and order as well.
 */
import type { CustomerId, MerchantId } from './marketplace';

/** A purchase that is paid bit by bit, as the sample data describes it. */
export interface InstalmentSeed {
  /**
   * Unique, and falling from 318 to 305 down the list.
   */
  number: number;
  /**
   * Plain text, so a misspelt state still compiles.
   */
  state: string;
  buyer: CustomerId;
  /** Of whom its first goods are bought. */
  seller: MerchantId;
  quantity: number;
  /** How many of its parts are paid. */
  paid: number;
  /**
   * The total that paid counts towards, so paid may not exceed it: 3 of 8 is under way, 6 of 6 is
   * fully paid.
   */
  parts: number;
  /** Days since it became active; absent before the first payment. */
  active?: number;
  /** Days until all must be paid. */
  left?: number;
  /**
   * A bare number, not an id. It does not prove full payment: the purchase in REFUND_PENDING has
   * one with 2 of 5 parts paid.
   */
  order?: number;
  /**
   * True or absent; a purchase can have it and still be ACTIVE.
   */
  stockProblem?: true;
  /** Payments of unknown outcome. */
  unknown?: number;
  /** A refund that isn't completed. */
  refund?: true;
}

/**
 * Samples with nothing paid have no active. Those that are ACTIVE, in GRACE_PERIOD or SUSPENDED
 * have left, and active plus left is then the whole term: 24 and 36 make 60 days for number 318.
 */
export const INSTALMENTS: InstalmentSeed[] = [
  {
    number: 318,
    state: 'ACTIVE',
    buyer: 'customer-1',
    seller: 'merchant-5',
    quantity: 2,
    paid: 3,
    parts: 8,
    active: 24,
    left: 36,
    unknown: 1,
  },
  {
    number: 317,
    state: 'ACTIVE',
    buyer: 'customer-3',
    seller: 'merchant-3',
    quantity: 40,
    paid: 14,
    parts: 20,
    active: 98,
    left: 42,
    stockProblem: true,
  },
  {
    number: 316,
    state: 'GRACE_PERIOD',
    buyer: 'customer-4',
    seller: 'merchant-7',
    quantity: 6,
    paid: 4,
    parts: 6,
    active: 64,
    left: 2,
    unknown: 2,
  },
  {
    number: 315,
    state: 'SUSPENDED',
    buyer: 'customer-2',
    seller: 'merchant-5',
    quantity: 1,
    paid: 1,
    parts: 4,
    active: 31,
    left: 29,
  },
  {
    number: 314,
    state: 'REFUND_PENDING',
    buyer: 'customer-6',
    seller: 'merchant-8',
    quantity: 12,
    paid: 2,
    parts: 5,
    active: 45,
    refund: true,
    order: 924,
  },
  {
    number: 313,
    state: 'FULLY_PAID',
    buyer: 'customer-5',
    seller: 'merchant-3',
    quantity: 10,
    paid: 6,
    parts: 6,
    active: 71,
    order: 942,
  },
  {
    number: 312,
    state: 'FULFILMENT_STARTED',
    buyer: 'customer-1',
    seller: 'merchant-2',
    quantity: 20,
    paid: 4,
    parts: 4,
    active: 52,
    order: 1020,
  },
  {
    number: 311,
    state: 'AWAITING_INITIAL_PAYMENT',
    buyer: 'customer-7',
    seller: 'merchant-7',
    quantity: 2,
    paid: 0,
    parts: 5,
  },
  {
    number: 310,
    state: 'ACTIVE',
    buyer: 'customer-8',
    seller: 'merchant-8',
    quantity: 8,
    paid: 2,
    parts: 6,
    active: 330,
    left: 30,
  },
  {
    number: 309,
    state: 'ACTIVE',
    buyer: 'customer-9',
    seller: 'merchant-9',
    quantity: 3,
    paid: 5,
    parts: 6,
    active: 58,
    left: 12,
  },
  {
    number: 308,
    state: 'COMPLETED',
    buyer: 'customer-2',
    seller: 'merchant-5',
    quantity: 1,
    paid: 5,
    parts: 5,
    active: 120,
    order: 944,
  },
  {
    number: 307,
    state: 'COMPLETED',
    buyer: 'customer-4',
    seller: 'merchant-3',
    quantity: 5,
    paid: 3,
    parts: 3,
    active: 133,
    order: 947,
  },
  {
    number: 306,
    state: 'CANCELLED',
    buyer: 'customer-5',
    seller: 'merchant-2',
    quantity: 4,
    paid: 0,
    parts: 3,
  },
  {
    number: 305,
    state: 'REFUNDED',
    buyer: 'customer-1',
    seller: 'merchant-7',
    quantity: 1,
    paid: 1,
    parts: 4,
    active: 140,
  },
];
