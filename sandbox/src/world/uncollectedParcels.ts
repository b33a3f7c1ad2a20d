/*
 * Derives the whole record of a parcel at a collection station from a small seed and, if there is
 * one, its order. The days left to collect fix when the customer was told, and from that follow
 * the arrival, the reminders and the times of a return. The state decides who holds the parcel now
 * and whether a return leg exists. Nothing is stored: each call builds a new record with times
 * relative to the present.
 */
import type {
  PudoCollectionDetail,
  PudoReturnLeg,
} from '../../../operations-app/api/network/uncollectedParcels';
import { DAY, HOUR, timeAgo } from '../ago';
import type { PudoCollectionSeed } from '../data/pudoCollections';
import type { Order } from './orders';

/** How long customers may take. */
const DAYS_TO_COLLECT = 5;

const DELIVERY_FEE = 6000;
const STATION_SHARE = 1500;
/**
 * A string already, because it goes into the answer unchanged; the two amounts above are converted
 * where they are used.
 */
const AGENT_SHARE = '2500';

/**
 * The state is left out here, so whoever answers with this record has to add it.
 */
type Detail = Omit<PudoCollectionDetail, 'state'>;
type Custody = Detail['custody']['events'][number];

/**
 * The first pair is who holds the parcel from now on, the second who recorded the handover. The
 * place must differ within a parcel, as it makes the id.
 */
export const custodyEvent = (
  place: number,
  minutes: number,
  [holder_type, holder_id]: [type: string, id: string],
  evidence_type: string,
  [recorded_by_type, recorded_by_id]: [type: string, id: string],
): Custody => ({
  custody_event_id: `custody-${place}`,
  occurred_at: timeAgo(minutes),
  holder_type,
  holder_id,
  evidence_type,
  recorded_by_type,
  recorded_by_id,
});

export const assignmentOf = (
  place: number,
  minutes: number,
  agent_id: string,
  by: string,
): PudoReturnLeg['assignments'][number] => ({
  assignment_id: `assignment-${place}`,
  assigned_at: timeAgo(minutes),
  agent_id,
  assigned_by_type: by,
  accepted_at: null,
  outcome: null,
  outcome_reason: null,
});

function legsOf(seed: PudoCollectionSeed, merchantId: string): PudoReturnLeg[] {
  const { id, state, stationId, daysLeft = 0 } = seed;
  // Time since the deadline: -2 days left gives two days. Return states need a negative number of
  // days, because the assignment lies two hours after the deadline and with 0 would fall in the
  // future.
  const since = -daysLeft * DAY;
  const leg: PudoReturnLeg = {
    return_leg_id: `return-${id}`,
    sequence_number: 1,
    status: 'PENDING',
    origin_type: 'PUDO_STATION',
    origin_id: stationId,
    destination_type: 'MERCHANT',
    destination_id: merchantId,
    fee_allocation: AGENT_SHARE,
    assigned_agent_id: null,
    completed_by_agent_id: null,
    assignments: [],
  };
  const first = assignmentOf(1, since - 2 * HOUR, 'rider-2', 'SYSTEM');
  if (state === 'RETURN_ARRANGED') {
    // A declined offer leaves the leg PENDING and without an agent.
    const declined = { ...first, outcome: 'DECLINED', outcome_reason: 'Too far' };
    return [{ ...leg, assignments: [declined] }];
  }
  // The same assignment given to another agent and accepted an hour after it was made: with -2
  // days left, assigned 46 hours ago and accepted 45 hours ago.
  const taken = { ...first, agent_id: 'rider-4', accepted_at: timeAgo(since - 3 * HOUR) };
  if (state === 'RETURN_IN_PROGRESS') {
    return [{ ...leg, status: 'ASSIGNED', assigned_agent_id: 'rider-4', assignments: [taken] }];
  }
  if (state !== 'SELLER_RECEIVED') return [];
  return [
    {
      ...leg,
      status: 'COMPLETED',
      assigned_agent_id: 'rider-4',
      completed_by_agent_id: 'rider-4',
      assignments: [{ ...taken, outcome: 'COMPLETED' }],
    },
  ];
}

/** What the service keeps of a parcel that arrived at a station. */
export function parcelDetail(seed: PudoCollectionSeed, order: Order | undefined): Detail {
  const { state, stationId, daysLeft } = seed;
  // With 3 of 5 days left the customer was told 2 days ago. Undefined means not told yet, which
  // also leaves out the reminders.
  const told = daysLeft === undefined ? undefined : (DAYS_TO_COLLECT - daysLeft) * DAY;
  // Arrival comes 20 minutes before the message, or 3 hours and 20 minutes ago if nobody was told.
  const arrived = (told ?? 3 * HOUR) + 20;
  const line = order?.lines[0];
  const merchantId = line?.merchant.id ?? 'merchant-1';
  const itemAmount = line?.line_subtotal ?? '0';
  const events = [
    custodyEvent(1, arrived, ['PUDO_STATION', stationId], 'HANDOVER_PIN', ['RIDER', 'rider-4']),
  ];
  // Without an order there is no customer to name, so the station stays the holder.
  if (state === 'COLLECTED' && order) {
    const customer: [string, string] = ['CUSTOMER', order.customer.id];
    events.push(custodyEvent(2, HOUR, customer, 'PICKUP_PIN', ['PUDO_STATION', stationId]));
  }
  if (state === 'RETURN_IN_PROGRESS') {
    const agent: [string, string] = ['RIDER', 'rider-4'];
    events.push(custodyEvent(2, HOUR, agent, 'HANDOVER_PIN', ['PUDO_STATION', stationId]));
  }
  if (state === 'SELLER_RECEIVED') {
    const merchant: [string, string] = ['MERCHANT', merchantId];
    events.push(custodyEvent(2, DAY, merchant, 'RETURN_PIN', ['RIDER', 'rider-4']));
  }
  // One entry for each day begun since the message: told 2 days ago gives READY then and REMINDER
  // a day later. The cut at the end keeps the earliest five, so a parcel told of 7 days ago gets
  // none after its deadline.
  const reminders = Array.from(
    { length: told === undefined ? 0 : Math.ceil(told / DAY) },
    (_, day) => ({
      kind: day === 0 ? 'READY' : 'REMINDER',
      dedupe_key: day === 0 ? '-' : `day-${day}`,
      sent_at: timeAgo(told === undefined ? 0 : told - day * DAY),
    }),
  ).slice(0, DAYS_TO_COLLECT);
  return {
    arrived_at: timeAgo(arrived),
    notified_at: told === undefined ? null : timeAgo(told),
    item_amount: itemAmount,
    delivery_fee: String(DELIVERY_FEE),
    pudo_amount: String(STATION_SHARE),
    reminders,
    custody: { events, current: events.at(-1) ?? null },
    returnLegs: legsOf(seed, merchantId),
    ledger: [
      {
        entry_id: 'entry-1',
        entry_type: 'PUDO_STATION_SHARE',
        account_type: 'PUDO_STATION',
        account_ref_id: stationId,
        debit_or_credit: 'CREDIT',
        amount: String(STATION_SHARE),
      },
    ],
    refund: state === 'SELLER_RECEIVED' ? { status: 'REQUESTED', amount: itemAmount } : null,
  };
}
