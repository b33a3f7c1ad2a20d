import type { CustomerId, DeliveryPartnerId, MerchantId } from './marketplace';
import type { CityId } from './places';

/** One order as the sample data describes it; everything left out is ordinary. */
export interface OrderSeed {
  /** Order 1001 has the id "order-00001001" and is called VM-1001. */
  number: number;
  state: string;
  customer: CustomerId;
  /** One line each. */
  merchants: MerchantId[];
  /** Minutes since it was placed, and since it entered its state. */
  ago: [placed: number, inState: number];
  /** Who carries the parcel, or the parcels in the order of the lines. */
  riders?: DeliveryPartnerId[];
  /** Who was taken off the order before. */
  formerRiders?: DeliveryPartnerId[];
  /** Sold at the merchant's till. */
  till?: true;
  /** What was raised on the order and still stands. */
  flags?: string[];
  payment?: 'UNKNOWN' | 'FAILED_FIRST' | 'TWICE' | 'CARD';
}

export const ORDERS: OrderSeed[] = [
  {
    number: 1001,
    state: 'MERCHANT_NOTIFIED',
    customer: 'customer-1',
    merchants: ['merchant-1'],
    ago: [23, 22],
    flags: ['MERCHANT_DELAY'],
  },
  {
    number: 1002,
    state: 'RIDER_ASSIGNED',
    customer: 'customer-2',
    merchants: ['merchant-4'],
    ago: [48, 11],
    riders: ['rider-2'],
    flags: ['RIDER_NOT_MOVING'],
  },
  {
    number: 1003,
    state: 'OUT_FOR_DELIVERY',
    customer: 'customer-4',
    merchants: ['merchant-2', 'merchant-5'],
    ago: [131, 26],
    riders: ['rider-1', 'rider-3'],
  },
  {
    number: 1004,
    state: 'AWAITING_RIDER_ASSIGNMENT',
    customer: 'customer-3',
    merchants: ['merchant-3'],
    ago: [95, 34],
    formerRiders: ['rider-12'],
  },
  {
    number: 1005,
    state: 'DELIVERY_FAILED',
    customer: 'customer-5',
    merchants: ['merchant-5'],
    ago: [210, 41],
    riders: ['rider-4'],
  },
  {
    number: 987,
    state: 'DISPUTED',
    customer: 'customer-4',
    merchants: ['merchant-5'],
    ago: [2900, 190],
    riders: ['rider-3'],
  },
  {
    number: 988,
    state: 'HELD_FOR_INVESTIGATION',
    customer: 'customer-2',
    merchants: ['merchant-3'],
    ago: [4300, 1500],
    riders: ['rider-2'],
    payment: 'TWICE',
  },
  {
    number: 1006,
    state: 'NEW',
    customer: 'customer-5',
    merchants: ['merchant-2'],
    ago: [2, 2],
    payment: 'UNKNOWN',
  },
  {
    number: 1007,
    state: 'PREPARING',
    customer: 'customer-2',
    merchants: ['merchant-1'],
    ago: [31, 18],
    payment: 'FAILED_FIRST',
  },
  {
    number: 1008,
    state: 'READY_FOR_PICKUP',
    customer: 'customer-1',
    merchants: ['merchant-2'],
    ago: [75, 12],
    payment: 'CARD',
  },
  {
    number: 1009,
    state: 'COMPLETE',
    customer: 'customer-4',
    merchants: ['merchant-4'],
    ago: [64, 64],
    till: true,
  },
  {
    number: 1010,
    state: 'RIDER_ASSIGNED',
    customer: 'customer-1',
    merchants: ['merchant-2'],
    ago: [52, 6],
    riders: ['rider-3'],
  },
  {
    number: 1040,
    state: 'AWAITING_RIDER_ASSIGNMENT',
    customer: 'customer-4',
    merchants: ['merchant-1'],
    ago: [68, 3],
  },
  {
    number: 1041,
    state: 'AWAITING_RIDER_ASSIGNMENT',
    customer: 'customer-1',
    merchants: ['merchant-2', 'merchant-3'],
    ago: [84, 12],
  },
  {
    number: 1042,
    state: 'RIDER_ASSIGNED',
    customer: 'customer-5',
    merchants: ['merchant-4'],
    ago: [101, 27],
    riders: ['rider-1'],
  },
  {
    number: 1043,
    state: 'AWAITING_RIDER_ASSIGNMENT',
    customer: 'customer-2',
    merchants: ['merchant-5'],
    ago: [90, 21],
  },
];

/** Further orders about which there is nothing to tell, with the minutes since placed and in state. */
export const ORDINARY_ORDERS: {
  city: CityId;
  /** The number of the first. */
  from: number;
  orders: [state: string, placed: number, inState: number][];
}[] = [
  {
    city: 'kampala',
    from: 1011,
    orders: [
      ['MERCHANT_ACCEPTED', 14, 3],
      ['PREPARING', 26, 9],
      ['READY', 41, 5],
      ['PICKED_UP', 58, 4],
      ['OUT_FOR_DELIVERY', 77, 19],
      ['MARKED_DELIVERED', 92, 7],
      ['CUSTOMER_CONFIRMATION_PENDING', 140, 33],
      ['CUSTOMER_CONFIRMED', 180, 51],
      ['SETTLEMENT_ELIGIBLE', 1600, 1440],
      ['COMPLETE', 3100, 2800],
      ['COMPLETE', 4700, 4400],
      ['PARTIALLY_FULFILLED', 1900, 1700],
      ['MERCHANT_REJECTED', 320, 311],
      ['ITEM_UNAVAILABLE', 37, 15],
      ['SUBSTITUTION_OFFERED', 44, 21],
      ['CUSTOMER_CANCELLED', 505, 498],
      ['CANCELLED', 2050, 1990],
      ['RETURNED_TO_MERCHANT', 1700, 230],
      ['REDELIVERY_SCHEDULED', 1520, 88],
      ['RESOLVED_RELEASE', 8900, 5700],
      ['RESOLVED_REFUND', 7400, 5100],
    ],
  },
  {
    // Those of the past weeks, more than one page of them.
    city: 'kampala',
    from: 941,
    orders: Array.from({ length: 30 }, (_, day) => [
      'COMPLETE',
      11_000 + day * 700,
      10_900 + day * 700,
    ]),
  },
  {
    // What customers complained about in the past weeks.
    city: 'kampala',
    from: 921,
    orders: [
      ['DISPUTED', 12_400, 9800],
      ['HELD_FOR_INVESTIGATION', 12_900, 8100],
      ['DISPUTED', 13_100, 7300],
      ['RESOLVED_REFUND', 13_700, 6900],
      ['DISPUTED', 14_000, 6100],
      ['DISPUTED', 14_300, 4400],
      ['RESOLVED_RELEASE', 14_800, 4200],
      ['DISPUTED', 15_100, 2700],
      ['DISPUTED', 15_600, 800],
    ],
  },
  {
    city: 'entebbe',
    from: 1101,
    orders: [
      ['PREPARING', 22, 8],
      ['RIDER_ASSIGNED', 39, 10],
      ['CUSTOMER_COLLECTED', 380, 300],
    ],
  },
  {
    city: 'jinja',
    from: 1201,
    orders: [
      ['MERCHANT_NOTIFIED', 6, 5],
      ['OUT_FOR_DELIVERY', 66, 12],
      ['COMPLETE', 2600, 2400],
    ],
  },
  {
    city: 'mbarara',
    from: 1301,
    orders: [
      ['RIDER_ASSIGNED', 45, 13],
      ['CUSTOMER_CONFIRMED', 300, 120],
    ],
  },
  { city: 'gulu', from: 1401, orders: [['NEW', 4, 4]] },
];
