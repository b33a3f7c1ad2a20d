import type { DispatchException } from '../../../operations-app/api/dispatch/dispatch';
import type { HandoverExceptionItem } from '../../../operations-app/api/dispatch/handoverExceptions';
import type { CityId } from './places';

export const SECOND_PICKUP_DEFAULTS = { firstPickupRadiusM: 1500, routeCorridorM: 500 };

/** How long a delivery partner may take to the merchant. */
export const MINUTES_TO_PICKUP = 25;

/** Delivery partners who wait at the merchant for the parcel of a delivery group. */
export const ARRIVALS: Record<string, { minutesAgo: number; verified: boolean }> = {
  'group-1010-1': { minutesAgo: 2, verified: false },
  'group-1042-1': { minutesAgo: 16, verified: true },
};

type Trouble = Pick<DispatchException, 'title' | 'severity' | 'suggested_action'> & {
  /** What the delivery's own row warns of. */
  warning: string;
};

/** What can be wrong with a delivery or a delivery partner. */
export const TROUBLES = {
  NO_RIDER_ACCEPTED: {
    title: 'No delivery partner accepted',
    warning: 'No delivery partner has accepted',
    severity: 'HIGH',
    suggested_action: 'Assign a delivery partner by hand.',
  },
  PICKUP_OVERDUE: {
    title: 'Pickup overdue',
    warning: 'The pickup is overdue',
    severity: 'HIGH',
    suggested_action: 'Ask the merchant when the order is ready, or reassign it.',
  },
  DELIVERY_FAILED: {
    title: 'Delivery failed',
    warning: 'The delivery failed',
    severity: 'HIGH',
    suggested_action: 'Agree with the customer on another time, or return the order.',
  },
  LOCATION_NOT_CURRENT: {
    title: 'Position not current during a delivery',
    warning: 'The delivery partner’s position is not current',
    severity: 'MEDIUM',
    suggested_action: 'Call the delivery partner and ask for the connection to be checked.',
  },
  NO_POSITION: {
    title: 'Delivery partner without a position',
    warning: 'The delivery partner has no position',
    severity: 'MEDIUM',
    suggested_action: 'Ask the delivery partner to allow the app to read their location.',
  },
} satisfies Record<string, Trouble>;

export type TroubleCode = keyof typeof TROUBLES;

/** Parcels that were not taken over, each with the minutes since and the city that it concerns. */
export const HANDOVER_EXCEPTIONS: (Omit<HandoverExceptionItem, 'decided_at'> & {
  minutesAgo: number;
  cityId: CityId;
})[] = [
  {
    item_id: 'handover-1',
    cityId: 'kampala',
    decision: 'DAMAGED',
    sender: { type: 'RIDER' },
    receiver: { type: 'PUDO_STATION' },
    minutesAgo: 38,
    note: 'One corner is wet and the box is open.',
    photos: [
      { photo_id: 'photo-1', url: '/sandbox/parcels/front.svg' },
      { photo_id: 'photo-2', url: '/sandbox/parcels/side.svg' },
    ],
    order_id: 'order-00001015',
  },
  {
    item_id: 'handover-2',
    cityId: 'kampala',
    decision: 'MISSING',
    sender: { type: 'PUDO' },
    receiver: { type: 'PUDO_STATION' },
    minutesAgo: 115,
    note: null,
    order_id: null,
  },
  {
    item_id: 'handover-3',
    cityId: 'jinja',
    decision: 'WRONG_PARCEL',
    sender: { type: 'PUDO_STATION' },
    receiver: { type: 'RIDER' },
    minutesAgo: 20,
    note: 'The label is that of another order.',
    photos: [],
    order_id: 'order-00001202',
  },
];
