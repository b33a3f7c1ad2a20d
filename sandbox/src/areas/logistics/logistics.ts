/*
 * Serves the desk's work on parcels that need a decision: the queue, the cases behind it, reroutes
 * to a pickup station, returns to the seller and the owner's rules. One `LogisticsCases` holds the
 * cases and is shared with the split parcels, so both feed the same queue. The handlers check the
 * reason and the state of a case or parcel first, then act on the parcel, and record the change on
 * the case last. Returns depend on the rules: none is approved while a rule is undecided.
 */
import type {
  LogisticsCaseDecision,
  LogisticsQueue,
  OwnerRuleDecision,
  RerouteStation,
  ReturnApproval,
} from '../../../../operations-app/api/logistics/logistics';
import { administratorsOnly } from '../../administratorsOnly';
import { agentIn } from '../../agentIn';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { OWNER_RULES, RETURNS_WAIT } from '../../data/logistics';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { LogisticsCases } from '../../world/logisticsCases';
import { inAreaOf, orderIn } from '../../world/orders';
import { type OrderParcel, parcelIn } from '../../world/parcels';
import type { Person } from '../../world/people';
import { intercityRoutes } from '../intercity/intercityRoutes';
import { intercityDepartures } from './intercityDepartures';
import { splitParcels } from './splitParcels';

/**
 * The parcel states from which a reroute is allowed.
 */
const NOT_DELIVERED = ['DELIVERY_FAILED', 'REDELIVERY_SCHEDULED'];

/**
 * Spread into a change of a case to clear what held it up, next to its new status.
 */
const SETTLED = { blocked_reason: null, action_reason: null };

/** Problems with single parcels: where they go after a failed delivery, and how they come back. */
export const logistics: Area = (app, world) => {
  const cases = new LogisticsCases(world);
  // The departures are made first because the intercity routes work on them.
  const departures = intercityDepartures(app, world);
  intercityRoutes(app, world, departures);
  splitParcels(app, world, cases);

  // Copies, since the owner's decisions are written into them.
  const rules = OWNER_RULES.map((rule) => ({ ...rule }));
  // A single rule without a decision is enough to hold up all returns. It is asked anew each time,
  // so the last decision takes effect at once.
  const returnsWait = () => rules.some(({ decision }) => !decision);

  // Takes the person first and gives back a test for anything with an `order_id`, so that cases
  // and bookings can be filtered alike by the area of their order.
  const inArea =
    (person: Person) =>
    ({ order_id }: { order_id: string }) =>
      inAreaOf(person)(orderIn(world, order_id));

  // Offers only ACTIVE stations in the city of the order that have at least one free slot.
  const stationsFor = ({ order }: OrderParcel): RerouteStation[] =>
    world.stations
      .collecting()
      .filter(
        ({ city, status, freeSlots }) =>
          city === order.cityId && status === 'ACTIVE' && freeSlots > 0,
      )
      .map(({ id, operator, freeSlots }) => ({
        station_id: id,
        operator_name: operator,
        free_slots: freeSlots,
      }));

  // Looks the station up again among those that fit now, because it may have filled up since the
  // desk listed it. The refusal comes before the parcel is brought there and before the timeline
  // is written, so a failed offer leaves no trace. New events go to the front of the timeline.
  function offer(parcel: OrderParcel, stationId: string, person: Person) {
    const station = stationsFor(parcel).find(({ station_id }) => station_id === stationId);
    if (!station) return refuse(409, 'This PUDO station has no room any more.');
    world.stations.bring(parcel.parcel.fulfillment_group_id, station.station_id);
    parcel.order.timeline.unshift({
      at: timeAgo(0),
      event: 'Pickup point offered',
      actor: person.name,
      detail: station.operator_name,
    });
  }

  app.get('/operations/logistics/action-queue', (c) =>
    c.json<LogisticsQueue>({
      cases: cases
        .waiting()
        .map((record) => record.case)
        .filter(inArea(c.var.person)),
      bookings: departures.toMove().filter(inArea(c.var.person)),
    }),
  );

  app.get('/operations/logistics/cases/:id', (c) => c.json(cases.find(c.req.param('id'))));

  app.post('/operations/logistics/cases/:id/resolve', async (c) => {
    const { decision, stationId, ...sent } = await bodyOf<LogisticsCaseDecision>(c);
    demandReason(sent.reason);
    const record = cases.find(c.req.param('id'));
    const { kind, status, fulfillment_group_id } = record.case;
    // A case can be decided only while it is still waiting, so a second desk that comes later is
    // refused.
    if (!cases.waiting().includes(record)) return refuse(409, 'Somebody has decided this case.');
    const { person } = c.var;
    if (decision === 'CLOSE') {
      cases.change(record, 'CLOSED', person, { ...SETTLED, status: 'COMPLETED' });
    } else if (decision === 'RETRY') {
      if (kind !== 'FAILED_DELIVERY_REROUTE') return refuse(409, 'This is no reroute.');
      // The station is optional: without one, the case still turns to OFFERED. The offer goes
      // first so that a full station leaves the case waiting.
      if (stationId) offer(parcelIn(world, fulfillment_group_id), stationId, person);
      cases.change(record, 'PICKUP_POINT_OFFERED', person, { ...SETTLED, status: 'OFFERED' });
    } else if (decision === 'RECHECK') {
      // Only a BLOCKED case is freed, and only when every rule is decided. Otherwise the recheck
      // is recorded with an empty change, and the status stays as it is.
      const isFree = status === 'BLOCKED' && !returnsWait();
      cases.change(record, 'RECHECKED', person, isFree ? { ...SETTLED, status: 'REQUESTED' } : {});
    } else {
      return refuse(400, 'Decide one way or another.');
    }
    return c.json({});
  });

  app.post('/operations/logistics/cases/:id/approve-return', async (c) => {
    const { carrierAgentId, destinationId, note } = await bodyOf<ReturnApproval>(c);
    demandReason(note);
    agentIn(carrierAgentId);
    const record = cases.find(c.req.param('id'));
    const { kind, status, merchant_id } = record.case;
    // BLOCKED is accepted as well, so a return that was held up by the rules can be approved
    // directly once they are decided.
    if (kind !== 'RETURN_TO_ORIGIN' || !['REQUESTED', 'BLOCKED'].includes(status)) {
      return refuse(409, 'This return no longer waits for an approval.');
    }
    // A return goes only to the merchant of the case; the sent id must confirm it.
    if (destinationId !== merchant_id) return refuse(400, 'Say to which seller it goes.');
    // The case is marked BLOCKED before the request is refused, so although the desk gets a 409,
    // the reason stays on the case.
    if (returnsWait()) {
      const blocked = { status: 'BLOCKED', blocked_reason: RETURNS_WAIT };
      cases.change(record, 'BLOCKED', c.var.person, blocked);
      return refuse(409, RETURNS_WAIT);
    }
    cases.change(record, 'RETURN_APPROVED', c.var.person, { ...SETTLED, status: 'RETURNING' });
    return c.json({});
  });

  app.get('/operations/logistics/groups/:id/reroute-stations', (c) =>
    c.json(stationsFor(parcelIn(world, c.req.param('id')))),
  );

  app.post('/operations/logistics/groups/:id/reroute', async (c) => {
    const { stationId = '', ...sent } = await bodyOf<{ stationId: string; reason: string }>(c);
    demandReason(sent.reason);
    const groupId = c.req.param('id');
    const parcel = parcelIn(world, groupId);
    if (!NOT_DELIVERED.includes(parcel.parcel.state)) {
      return refuse(409, 'Only a parcel whose delivery failed can go to a pickup point.');
    }
    offer(parcel, stationId, c.var.person);
    // A parcel can be rerouted without a case. If one is waiting, it is settled along with the
    // parcel, so that it does not stay in the queue.
    const record = cases.waitingFor(groupId, 'FAILED_DELIVERY_REROUTE');
    if (record) {
      const { person } = c.var;
      cases.change(record, 'PICKUP_POINT_OFFERED', person, { ...SETTLED, status: 'OFFERED' });
    }
    return c.json({});
  });

  app.post('/operations/logistics/groups/:id/return', async (c) => {
    const reason = demandReason((await bodyOf<{ reason: string }>(c)).reason);
    const groupId = c.req.param('id');
    // Keeps a parcel to one waiting return at a time.
    if (cases.waitingFor(groupId, 'RETURN_TO_ORIGIN')) {
      return refuse(409, 'A return of this parcel is open already.');
    }
    const about = { kind: 'RETURN_TO_ORIGIN', status: 'REQUESTED', reason };
    cases.open(parcelIn(world, groupId), about, c.var.person);
    return c.json({});
  });

  app.get('/operations/logistics/policy-decisions', (c) => c.json<OwnerRuleDecision[]>(rules));

  app.post('/operations/logistics/policy-decisions', async (c) => {
    administratorsOnly(c.var.person);
    const { key, decision = '' } = await bodyOf<{ key: string; decision: string }>(c);
    const rule = rules.find((one) => one.key === key);
    if (!rule) return refuse(404, 'There is no such rule.');
    // A rule is decided once and cannot be changed here afterwards.
    if (rule.decision) return refuse(409, 'The owner has decided this already.');
    // Storing the decision can end the wait for returns, but cases that are already BLOCKED do not
    // change by themselves: they need a recheck or an approval.
    rule.decision = { value: decision, approved_at: timeAgo(0) };
    return c.json({});
  });
};
