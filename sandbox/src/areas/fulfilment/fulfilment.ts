import { randomUUID } from 'node:crypto';
import type {
  FulfilmentAvailability,
  FulfilmentCapacity,
  FulfilmentDeskPage,
  FulfilmentNote,
  FulfilmentOfficer,
  FulfilmentParcel,
  FulfilmentQueueRow,
  FulfilmentRecord,
  FulfilmentShiftHandover,
  ShiftHandover,
  WorkerHealthReport,
} from '../../../../operations-app/api/fulfilment/fulfilment';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { HANDED_OVER, JOBS, MOST_ORDERS, NOTES, OFF_DUTY, OWNERS } from '../../data/fulfilment';
import { CITIES, type CityId } from '../../data/places';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import {
  deadlinesOf,
  fulfilmentOf,
  isFinished,
  priorityOf,
  problemsOf,
  stageOf,
} from '../../world/fulfilment';
import { inAreaOf, type Order, orderIn } from '../../world/orders';
import { giveParcelTo, parcelIn } from '../../world/parcels';
import type { Person } from '../../world/people';

const ROW_LIMIT = 20;
const DAYS_LISTED = 30;

interface Owner {
  id: string;
  since: string;
  reason: string;
}

const mapOf = <From, To>(table: Record<string, From>, to: (from: From) => To) =>
  new Map(Object.entries(table).map(([id, from]) => [id, to(from)]));

const supervises = ({ profile }: Person) => profile.modules?.includes('WORKERS') ?? false;
const cityOf = ({ profile }: Person): CityId => (profile.scope?.cityId as CityId) ?? 'kampala';

function demandWords(least: number, ...texts: (string | undefined)[]) {
  if (texts.some((text = '') => text.trim().length < least)) refuse(400, 'Say more.');
}

/** The orders that Fulfilment Officers help to move. */
export const fulfilment: Area = (app, world) => {
  const startedAt = Date.now();
  const offDuty = new Set<string>(OFF_DUTY);
  const maximum = new Map<CityId, number>();
  const owners = mapOf(OWNERS, ({ by, minutesAgo, reason }): Owner => {
    return { id: by, since: timeAgo(minutesAgo), reason };
  });
  const handovers = mapOf(HANDED_OVER, ({ minutesAgo, ...handover }): FulfilmentShiftHandover[] => [
    { ...handover, created_at: timeAgo(minutesAgo), acknowledged_at: null },
  ]);
  const nameOf = (id: string) => world.person(id)?.name ?? null;
  const notes = mapOf(NOTES, (list) =>
    list.map(
      ({ by, minutesAgo, body }): FulfilmentNote => ({
        note_id: randomUUID(),
        created_at: timeAgo(minutesAgo),
        by: nameOf(by) ?? '',
        body,
      }),
    ),
  );
  const deferrals = new Map<string, FulfilmentParcel['deferrals']>();

  const ownerOf = ({ order }: Order) => owners.get(order.order_id);
  const mostIn = (city: CityId) => maximum.get(city) ?? MOST_ORDERS;
  const activeOrdersOf = (id: string) =>
    world.orders.filter((order) => ownerOf(order)?.id === id && !isFinished(order)).length;

  const SECTIONS: Record<string, (order: Order, person: Person) => boolean> = {
    ATTENTION: (order) => !isFinished(order) && problemsOf(order, deferrals).length > 0,
    MINE: (order, { id }) => !isFinished(order) && ownerOf(order)?.id === id,
    APPROACHING: (order) => priorityOf(order, deferrals) === 'APPROACHING',
    LIVE: (order) => stageOf(order) === 'IN_TRANSIT',
    PUDO: (order) => stageOf(order) === 'AT_PUDO',
    UNASSIGNED: (order) => !isFinished(order) && !ownerOf(order),
    ACTIVE: (order) => !isFinished(order),
    HISTORY: isFinished,
  };

  const rowOf = (order: Order, person: Person): FulfilmentQueueRow => {
    const { parts, exceptions, deadlines, ...record } = fulfilmentOf(order, deferrals);
    const owner = ownerOf(order);
    const [next] = deadlines;
    return {
      order_id: order.order.order_id,
      order_number: record.order_number,
      priority: priorityOf(order, deferrals),
      stage: record.stage,
      paid: record.paid,
      customer: order.customer.display_name,
      parts: order.lines.map(({ merchant, parcel }, index) => ({
        merchant: { name: merchant.name },
        stage: parts[index]?.stage ?? record.stage,
        parcel: parcel
          ? { rider: parcel.rider ? { name: parcel.rider.name ?? null } : null }
          : null,
      })),
      officer: owner ? { me: owner.id === person.id, name: nameOf(owner.id) } : null,
      next_deadline: next ? { label: next.label, at: next.at } : null,
      exceptions: exceptions.slice(0, 1),
      exception_count: exceptions.length,
    };
  };

  app.get('/operations/fulfilment-desk', (c) => {
    const { section = '', stage, q = '' } = c.req.query();
    const { person } = c.var;
    const found = world.orders
      .filter(inAreaOf(person))
      .filter(({ order }) => order.origin_channel !== 'POS')
      .filter(({ order }) => q.trim() || order.created_at > timeAgo(DAYS_LISTED * DAY))
      .filter((order) => !stage || stageOf(order) === stage)
      .filter(({ order, customer }) =>
        mentions(q, `${order.order_number} ${customer.display_name}`),
      );
    const belongs = SECTIONS[section] ?? refuse(400, 'The desk has no such section.');
    const dueAt = (order: Order) => deadlinesOf(order, deferrals)[0]?.at ?? '9';
    const shown = found
      .filter((order) => belongs(order, person))
      .sort((one, other) => dueAt(one).localeCompare(dueAt(other)));
    return c.json<FulfilmentDeskPage>({
      rows: shown.slice(0, ROW_LIMIT).map((order) => rowOf(order, person)),
      counts: Object.fromEntries(
        Object.entries(SECTIONS).map(([key, isIn]) => [
          key,
          found.filter((order) => isIn(order, person)).length,
        ]),
      ),
      truncated: shown.length > ROW_LIMIT,
      candidate_truncated: false,
      counts_filtered_by_search: q.trim() !== '',
      generated_at: new Date().toISOString(),
    });
  });

  app.get('/operations/fulfilment-desk/availability', (c) => {
    const { person } = c.var;
    return c.json<FulfilmentAvailability>({
      available: !offDuty.has(person.id),
      activeOrders: activeOrdersOf(person.id),
      maxActiveOrders: mostIn(cityOf(person)),
    });
  });

  app.put('/operations/fulfilment-desk/availability', async (c) => {
    const { available } = await bodyOf<{ available: boolean }>(c);
    if (available) offDuty.delete(c.var.person.id);
    else offDuty.add(c.var.person.id);
    return c.json({});
  });

  app.get('/operations/fulfilment-desk/capacity', (c) => {
    const cityId = (c.req.query('cityId') as CityId) || cityOf(c.var.person);
    return c.json<FulfilmentCapacity>({
      cityId,
      cityName: CITIES[cityId].name,
      maxActiveOrders: mostIn(cityId),
      canEdit: supervises(c.var.person),
    });
  });

  app.put('/operations/fulfilment-desk/capacity', async (c) => {
    const {
      cityId,
      maxActiveOrders = 0,
      reason,
    } = await bodyOf<FulfilmentCapacity & { reason: string }>(c);
    if (!supervises(c.var.person)) return refuse(403, 'Only a supervisor may change this.');
    if (maxActiveOrders > 50) return refuse(400, 'Nobody can look after more than 50 orders.');
    demandWords(3, reason);
    const city = cityId as CityId;
    maximum.set(city, maxActiveOrders);
    return c.json({ maxActiveOrders, cityName: CITIES[city].name });
  });

  app.get('/operations/fulfilment-desk/health', (c) => {
    // After a start the reminders need a moment to catch up.
    const catchingUp = Date.now() - startedAt < 2 * 60_000;
    return c.json<WorkerHealthReport>({
      recorded: true,
      jobs: JOBS.map((job) => ({ ...job, consecutive_failures: 0, error: null })).concat({
        job: 'delay-alerts',
        critical: true,
        silent_minutes: catchingUp ? 7 : 1,
        consecutive_failures: 0,
        error: null,
      }),
      missing_critical: [],
    });
  });

  const ORDER = '/operations/orders/:id/fulfilment';

  app.get(ORDER, (c) => {
    const order = orderIn(world, c.req.param('id'));
    const { order_id } = order.order;
    const owner = ownerOf(order);
    const record: FulfilmentRecord = {
      ...fulfilmentOf(order, deferrals),
      i_own_it: owner?.id === c.var.person.id,
      ownership: {
        owner: owner ? { name: nameOf(owner.id), since: owner.since, reason: owner.reason } : null,
        shift_handovers: handovers.get(order_id) ?? [],
      },
      notes: notes.get(order_id) ?? [],
    };
    return c.json({ fulfilment: record });
  });

  const officersFor = (order: Order): FulfilmentOfficer[] =>
    Object.values(world.people)
      .filter(({ profile }) => profile.status === 'ACTIVE' && profile.modules?.includes('ORDERS'))
      .filter((person) => person.profile.scope && inAreaOf(person)(order))
      .filter(({ id }) => id !== ownerOf(order)?.id)
      .map(({ id, name }) => ({ operator_id: id, name, taking_orders: !offDuty.has(id) }));

  app.get(`${ORDER}/officers`, (c) => c.json(officersFor(orderIn(world, c.req.param('id')))));

  function giveTo(id: string | undefined, order: Order, reason: string) {
    if (isFinished(order)) return refuse(409, 'This order is finished.');
    const officer = officersFor(order).find(({ operator_id }) => operator_id === id);
    if (!officer) return refuse(409, 'This officer cannot take the order.');
    if (!officer.taking_orders) return refuse(409, `${officer.name} is off duty.`);
    if (activeOrdersOf(officer.operator_id) >= mostIn(order.cityId)) {
      return refuse(409, `${officer.name} has as many orders as one officer may have.`);
    }
    owners.set(order.order.order_id, { id: officer.operator_id, since: timeAgo(0), reason });
    return officer;
  }

  app.post(`${ORDER}/claim`, (c) => {
    const order = orderIn(world, c.req.param('id'));
    const owner = ownerOf(order);
    if (owner) return refuse(409, `${nameOf(owner.id)} has taken this order.`);
    giveTo(c.var.person.id, order, 'CLAIMED');
    return c.json({});
  });

  app.post(`${ORDER}/reassign`, async (c) => {
    const { toOperatorId, reason } = await bodyOf<{ toOperatorId: string; reason: string }>(c);
    if (!supervises(c.var.person)) return refuse(403, 'Only a supervisor may reassign orders.');
    demandWords(5, reason);
    giveTo(toOperatorId, orderIn(world, c.req.param('id')), 'REASSIGNED');
    return c.json({});
  });

  app.post(`${ORDER}/shift-handover`, async (c) => {
    const sent = await bodyOf<ShiftHandover>(c);
    const { unresolvedIssues = '', nextAction = '' } = sent;
    const order = orderIn(world, c.req.param('id'));
    const owner = ownerOf(order);
    if (owner?.id !== c.var.person.id && !supervises(c.var.person)) {
      return refuse(403, 'Somebody else looks after this order now.');
    }
    demandWords(3, unresolvedIssues, nextAction);
    const officer = giveTo(sent.toOperatorId, order, 'SHIFT_HANDOVER');
    const { order_id } = order.order;
    const handover: FulfilmentShiftHandover = {
      handover_id: randomUUID(),
      from: owner ? nameOf(owner.id) : null,
      to: officer.name,
      created_at: timeAgo(0),
      acknowledged_at: null,
      unresolved_issues: unresolvedIssues,
      contacts_attempted: sent.contactsAttempted ?? '',
      decisions: sent.decisions ?? '',
      deadlines: sent.deadlines ?? '',
      next_action: nextAction,
    };
    handovers.set(order_id, [handover, ...(handovers.get(order_id) ?? [])]);
    return c.json({});
  });

  app.post(`${ORDER}/shift-handover/:handoverId/acknowledge`, (c) => {
    const order = orderIn(world, c.req.param('id'));
    const handover = handovers
      .get(order.order.order_id)
      ?.find(({ handover_id }) => handover_id === c.req.param('handoverId'));
    if (!handover) return refuse(404, 'This handover does not exist.');
    if (handover.to !== c.var.person.name) {
      return refuse(403, `Only ${handover.to} can acknowledge this.`);
    }
    handover.acknowledged_at = timeAgo(0);
    return c.json({});
  });

  app.post(`${ORDER}/notes`, async (c) => {
    const { body = '' } = await bodyOf<{ body: string }>(c);
    const { order_id } = orderIn(world, c.req.param('id')).order;
    demandWords(1, body);
    const note = { note_id: randomUUID(), created_at: timeAgo(0), by: c.var.person.name, body };
    notes.set(order_id, [note, ...(notes.get(order_id) ?? [])]);
    return c.json({});
  });

  const waitingParcel = (groupId: string) => {
    const found = parcelIn(world, groupId);
    if (found.parcel.state !== 'RIDER_ASSIGNED') {
      return refuse(409, 'No delivery partner is on the way to this parcel.');
    }
    return found;
  };

  app.post(`${ORDER}/parcels/:groupId/defer-pickup`, async (c) => {
    const {
      reason = '',
      nextAction = '',
      minutes,
    } = await bodyOf<{
      reason: string;
      nextAction: string;
      minutes: number | null;
    }>(c);
    const groupId = c.req.param('groupId');
    waitingParcel(groupId);
    if (!minutes || minutes < 1 || minutes > 60) {
      return refuse(400, 'Give between 1 and 60 minutes.');
    }
    demandWords(3, reason, nextAction);
    const deferral = {
      deferral_id: randomUUID(),
      created_at: timeAgo(0),
      new_deadline_at: timeAgo(-minutes),
      reason,
      next_action: nextAction,
    };
    deferrals.set(groupId, [...(deferrals.get(groupId) ?? []), deferral]);
    return c.json({});
  });

  app.post(`${ORDER}/parcels/:groupId/redispatch`, async (c) => {
    const { note = '' } = await bodyOf<{ note: string }>(c);
    const found = waitingParcel(c.req.param('groupId'));
    demandWords(5, note);
    giveParcelTo(null, found, {
      event: `${found.parcel.rider?.name} released`,
      actor: c.var.person.name,
      detail: note,
    });
    // Whoever comes next has the full time.
    deferrals.delete(c.req.param('groupId'));
    return c.json({});
  });
};
