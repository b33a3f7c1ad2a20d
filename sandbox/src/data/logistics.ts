/*
 * Sample data for deliveries that need special handling and for parcels that travel between
 * cities. Group ids tie the tables together: group-1003-1 has both a split case and its legs, and
 * group-1202-1 has both a case and a booking. Bookings point on to schedules by schedule_id. Those
 * ids are plain strings here, so the compiler does not notice when one side is renamed.
 */
import type { IntercitySchedule } from '../../../operations-app/api/logistics/intercityDepartures';
import type { OwnerRuleDecision, SplitLeg } from '../../../operations-app/api/logistics/logistics';

/**
 * Age is kept in minutes and not as a date. In the data below, blocked is filled in for the
 * BLOCKED case alone, and action for the two cases with ACTION_REQUIRED.
 */
interface CaseSeed {
  id: string;
  kind: 'SPLIT_PLAN' | 'FAILED_DELIVERY_REROUTE' | 'RETURN_TO_ORIGIN';
  status: string;
  groupId: string;
  minutesAgo: number;
  reason: string;
  blocked?: string;
  action?: string;
}

/**
 * Holds as long as OWNER_RULES contains a rule whose decision is null. Once they are all decided,
 * this text and the case that uses it have to change too.
 */
export const RETURNS_WAIT = 'The owner has not decided on every rule for returns.';

/**
 * The action texts have to agree with the other tables: case logistics-72 speaks of a broken
 * vehicle, and the leg of item 1 in group-1003-1 is the one marked as failed.
 */
export const LOGISTICS_CASES: CaseSeed[] = [
  {
    id: 'logistics-71',
    kind: 'FAILED_DELIVERY_REROUTE',
    status: 'ACTION_REQUIRED',
    groupId: 'group-1005-1',
    minutesAgo: 38,
    reason: 'Nobody opened at the address.',
    action: 'The customer declined Kololo Pharmacy.',
  },
  {
    id: 'logistics-72',
    kind: 'SPLIT_PLAN',
    status: 'ACTION_REQUIRED',
    groupId: 'group-1003-1',
    minutesAgo: 21,
    reason: 'Too heavy for one motorcycle.',
    action: 'A vehicle broke down on the way.',
  },
  {
    id: 'logistics-73',
    kind: 'RETURN_TO_ORIGIN',
    status: 'REQUESTED',
    groupId: 'group-1028-1',
    minutesAgo: 190,
    reason: 'The customer refused the parcel.',
  },
  {
    id: 'logistics-74',
    kind: 'RETURN_TO_ORIGIN',
    status: 'BLOCKED',
    groupId: 'group-988-1',
    minutesAgo: 1440,
    reason: 'The paint leaks.',
    blocked: RETURNS_WAIT,
  },
  {
    id: 'logistics-75',
    kind: 'FAILED_DELIVERY_REROUTE',
    status: 'REVIEW',
    groupId: 'group-1029-1',
    minutesAgo: 80,
    reason: 'The customer has moved.',
  },
  {
    id: 'logistics-76',
    kind: 'RETURN_TO_ORIGIN',
    status: 'INVESTIGATION',
    groupId: 'group-1202-1',
    minutesAgo: 55,
    reason: 'The label and the content differ.',
  },
];

/** The parcels that travel in several vehicles, with the legs by place of their item in the order. */
export const SPLIT_LEGS: Record<
  string,
  (Pick<SplitLeg, 'status' | 'failed' | 'agent_id' | 'customer_confirmed'> & { item: number })[]
> = {
  'group-1003-1': [
    { item: 0, status: 'COMPLETED', failed: false, agent_id: 'agent-1', customer_confirmed: true },
    { item: 1, status: 'IN_TRANSIT', failed: true, agent_id: 'agent-8', customer_confirmed: false },
    {
      item: 2,
      status: 'IN_TRANSIT',
      failed: false,
      agent_id: 'agent-9',
      customer_confirmed: false,
    },
  ],
};

/**
 * Spread into each schedule, so that its clock times can be placed: 180 minutes ahead of UTC makes
 * a departure at 08:00 local time 05:00 UTC.
 */
const UGANDA = { utc_offset_minutes: 180 };

/**
 * Each cutoff lies before the departure on the same clock day, such as 06:30 for 08:00. Trips 102
 * and 103 share a route, but one is paused and the other active.
 */
export const SCHEDULES: IntercitySchedule[] = [
  {
    ...UGANDA,
    schedule_id: 'trip-101',
    origin_pudo_id: 'pudo-110',
    destination_pudo_id: 'pudo-210',
    status: 'ACTIVE',
    operating_days: [1, 2, 3, 4, 5, 6],
    departure_time: '08:00',
    cutoff_time: '06:30',
    capacity_parcels: 40,
    transit_hours_min: 3,
    transit_hours_max: 5,
  },
  {
    ...UGANDA,
    schedule_id: 'trip-102',
    origin_pudo_id: 'pudo-110',
    destination_pudo_id: 'pudo-310',
    status: 'PAUSED',
    operating_days: [1, 3, 5],
    departure_time: '21:00',
    cutoff_time: '18:00',
    capacity_parcels: 25,
    transit_hours_min: 7,
    transit_hours_max: 10,
  },
  {
    ...UGANDA,
    schedule_id: 'trip-103',
    origin_pudo_id: 'pudo-110',
    destination_pudo_id: 'pudo-310',
    status: 'ACTIVE',
    operating_days: [0, 2, 4, 6],
    departure_time: '20:30',
    cutoff_time: '17:00',
    capacity_parcels: 20,
    transit_hours_min: 7,
    transit_hours_max: 11,
  },
  {
    ...UGANDA,
    schedule_id: 'trip-104',
    origin_pudo_id: 'pudo-410',
    destination_pudo_id: 'pudo-110',
    status: 'CANCELLED',
    operating_days: [1],
    departure_time: '05:00',
    cutoff_time: '04:00',
    capacity_parcels: 10,
    transit_hours_min: 5,
    transit_hours_max: 7,
  },
];

/**
 * Two bookings sit on trip-102, which is paused, so there are parcels whose trip does not run. The
 * cancelled trip-104 has none.
 */
export const BOOKINGS = [
  { booking_id: 'booking-1', groupId: 'group-1014-1', schedule_id: 'trip-102' },
  { booking_id: 'booking-2', groupId: 'group-1015-1', schedule_id: 'trip-102' },
  { booking_id: 'booking-3', groupId: 'group-1010-1', schedule_id: 'trip-101' },
  { booking_id: 'booking-4', groupId: 'group-1202-1', schedule_id: 'trip-101' },
  { booking_id: 'booking-5', groupId: 'group-1043-1', schedule_id: 'trip-103' },
  { booking_id: 'booking-6', groupId: 'group-1041-1', schedule_id: 'trip-103' },
];

/**
 * A null decision means that the rule is still open; a decided one carries its text and the time
 * of approval.
 */
export const OWNER_RULES: OwnerRuleDecision[] = [
  {
    key: 'RETURN_COST_RESPONSIBILITY',
    decision: {
      value: 'The seller pays when the goods are wrong or damaged, otherwise the customer.',
      approved_at: '2025-02-11T09:20:00Z',
    },
  },
  { key: 'RETURN_REFUND_PAYOUT_TREATMENT', decision: null },
];
