/*
 * Seeds the parcels that lie at stations or have left them again, each tied to an order and a
 * station by id.
 */
import type { CollectionPointId } from './collectionPoints';

/** A parcel that arrived at a station for its customer. */
export interface PudoCollectionSeed {
  id: string;
  orderId: string;
  stationId: CollectionPointId;
  /**
   * Written by hand beside `daysLeft`, so the two must agree: 1 goes with `AWAITING_COLLECTION`,
   * -1 with `DEADLINE_PASSED`, and the returns lie further below 0.
   */
  state:
    | 'AWAITING_COLLECTION'
    | 'DEADLINE_PASSED'
    | 'RETURN_ARRANGED'
    | 'RETURN_IN_PROGRESS'
    | 'SELLER_RECEIVED'
    | 'REFUNDED'
    | 'COLLECTED';
  /** Until the deadline, below 0 once it has passed; nothing where the customer wasn't told yet. */
  daysLeft?: number;
  /** What went wrong last. */
  problem?: string;
}

/**
 * `collection-2` has no `daysLeft` because its notice couldn't be sent: the deadline hasn't begun,
 * which isn't the same as 0 days left.
 */
export const PUDO_COLLECTIONS: PudoCollectionSeed[] = [
  {
    id: 'collection-1',
    orderId: 'order-00001016',
    stationId: 'pudo-103',
    state: 'AWAITING_COLLECTION',
    daysLeft: 1,
  },
  {
    id: 'collection-2',
    orderId: 'order-00001017',
    stationId: 'pudo-104',
    state: 'AWAITING_COLLECTION',
    problem: 'The arrival notice could not be sent',
  },
  {
    id: 'collection-3',
    orderId: 'order-00001018',
    stationId: 'pudo-101',
    state: 'COLLECTED',
    daysLeft: 5,
  },
  {
    id: 'collection-4',
    orderId: 'order-00000970',
    stationId: 'pudo-102',
    state: 'DEADLINE_PASSED',
    daysLeft: -1,
  },
  {
    id: 'collection-5',
    orderId: 'order-00000969',
    stationId: 'pudo-101',
    state: 'RETURN_ARRANGED',
    daysLeft: -2,
  },
  {
    id: 'collection-6',
    orderId: 'order-00000968',
    stationId: 'pudo-103',
    state: 'RETURN_IN_PROGRESS',
    daysLeft: -3,
  },
  {
    id: 'collection-7',
    orderId: 'order-00001203',
    stationId: 'pudo-201',
    state: 'SELLER_RECEIVED',
    daysLeft: -6,
  },
];
