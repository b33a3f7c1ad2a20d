/*
 * Lists the marketplace's partners, shows a profile of each and switches accounts between active
 * and suspended. Accounts and stations supply the basic data, and recordsOf adds what follows from
 * orders, parcels, the fleet and risk signals at the moment of the request. Merchants and riders
 * share their list and switching handlers through a loop over the kinds, while each kind of
 * partner has its own profile handler. Lists, profiles and switches ask for the module of their
 * kind first, and accounts are looked up among those in the person's area. A switch also adds to
 * the activity map, which the profiles read back.
 */
import type {
  MerchantAccountSummary,
  RiderAccountSummary,
} from '../../../../operations-app/api/accounts/accounts';
import type {
  PartnerActivity,
  PartnerProfile,
  PartnerRegistryPage,
  PartnerRow,
  PartnersOverview,
} from '../../../../operations-app/api/partners/partners';
import { DAY_MS, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS, MERCHANTS } from '../../data/marketplace';
import { PUDO_WARDS, RIDER_WARDS } from '../../data/partnerWards';
import { CITIES, type CityId } from '../../data/places';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { agentIdOf, fleetIn, isOnTheWay } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import { allParcels, type OrderParcel } from '../../world/parcels';
import type { Person } from '../../world/people';
import { isClosed } from '../../world/riskSignals';
import type { World } from '../../world/world';

const PAGE_SIZE = 8;
const WINDOW_DAYS = 30;
const DISPUTED = ['DISPUTED', 'HELD_FOR_INVESTIGATION'];
/**
 * The keys double as the kinds in the code below, so a new kind cannot be passed to demand without
 * a module here.
 */
const MODULES = {
  merchants: 'MERCHANT_PARTNERS',
  riders: 'DELIVERY_PARTNERS',
  nodes: 'PUDO_PARTNERS',
} as const;
type Kind = keyof typeof MODULES;

const EFFECTS = {
  merchants: {
    suspend: ['The shop disappears from the marketplace.', 'Orders under way are finished.'],
    reactivate: ['Customers can order from this shop again.'],
  },
  riders: {
    suspend: ['No new deliveries are offered.', 'Deliveries under way must be reassigned.'],
    reactivate: ['Deliveries are offered again.'],
  },
};

/**
 * Codes that do not occur are absent rather than 0: ACTIVE, ACTIVE, SUSPENDED gives ACTIVE 2 and
 * SUSPENDED 1, with no INACTIVE key. Callers that need a zero must supply it.
 */
const tally = (codes: readonly string[]): Record<string, number> => {
  const counts: Record<string, number> = {};
  for (const code of codes) counts[code] = (counts[code] ?? 0) + 1;
  return counts;
};
/**
 * The limit itself is not late: with 30 days, an order exactly 30 days old still counts as recent.
 */
const isLate = (at: string, days: number) => Date.now() - Date.parse(at) > days * DAY_MS;
const stateOf = ({ active }: { active: boolean }) => (active ? 'ACTIVE' : 'SUSPENDED');
/**
 * A partner without a known ward gets null, so the key stays in the answer.
 */
const place = (city: CityId, ward?: string) => ({
  city: { name: CITIES[city].name },
  ward: ward ? { name: ward } : null,
});
const workOf = ({ order, parcel }: OrderParcel) => ({
  fulfillment_group_id: parcel.fulfillment_group_id,
  state: parcel.state,
  since: parcel.state_entered_at,
  order_id: order.order.order_id,
});
/**
 * Covers the stretch from waiting for a rider to being on the way. Parcels in other states are
 * left out of current work and of the active delivery count.
 */
const isUnderWay = ({ parcel }: OrderParcel) =>
  ['AWAITING_RIDER_ASSIGNMENT', 'RIDER_ASSIGNED'].includes(parcel.state) || isOnTheWay(parcel);

/** What is known of partners besides their accounts, from all that happens in the world. */
function recordsOf(world: World) {
  // A function rather than a stored list, because parcels change while the program runs and each
  // question must see their present state.
  const parcels = () => allParcels(world);
  // Lines of orders older than the window are left out, so counts built on this cover the last 30
  // days.
  const linesOf = (merchantId: string) =>
    world.orders
      .filter(({ order }) => !isLate(order.created_at, WINDOW_DAYS))
      .flatMap(({ lines }) => lines.filter(({ merchant }) => merchant.id === merchantId));
  // Counts orders, not lines: a disputed order with two lines of the same shop adds 1. The window
  // does not apply here, so an old dispute still counts.
  const disputes = (isTheirs: (parcel: OrderParcel['line']) => boolean) =>
    world.orders.filter(
      ({ order, lines }) => DISPUTED.includes(order.state) && lines.some(isTheirs),
    ).length;
  return {
    linesOf,
    disputes,
    // Closed signals drop out of the count.
    signals: (id: string) =>
      world.riskSignals.filter((signal) => signal.subject.id === id && !isClosed(signal)).length,
    // Goes by the rider named on the parcel now, so a delivery taken from a rider no longer counts
    // for them.
    deliveriesOf: (id: string) => parcels().filter(({ parcel }) => parcel.rider?.id === id),
    parcelsOf: (id: string) => parcels().filter(({ line }) => line.merchant.id === id),
    /** Nothing of partners whose accounts are new. */
    riderOf: (id: string) => fleetIn(world).find((one) => one.id === id),
  };
}

/** The marketplace's partners, each with a profile, and their suspension. */
export const partnerRegistry: Area = (app, world) => {
  const { partnerAccounts, stations } = world;
  const records = recordsOf(world);
  // Holds the suspensions and reactivations made here, newest first, by account id. It starts
  // empty each time the area is set up.
  const activity = new Map<string, PartnerActivity[]>();

  const demand = (person: Person, kind: Kind) => moduleHoldersOnly(person, MODULES[kind]);
  const merchantsFor = (person: Person) => partnerAccounts.merchants.filter(inAreaOf(person));
  const ridersFor = (person: Person) => partnerAccounts.riders.filter(inAreaOf(person));
  // A point keeps its place under city, while the area test reads cityId, hence the small wrapper.
  const pointsFor = (person: Person) =>
    stations.points.filter(({ city }) => inAreaOf(person)({ cityId: city }));

  // An account the fleet does not know has no shift to read and so counts as OFFLINE.
  const availabilityOf = (id: string) => (records.riderOf(id)?.isOnShift ? 'ONLINE' : 'OFFLINE');
  const jobsOf = (id: string) => records.deliveriesOf(id).filter(isUnderWay);

  app.get('/operations/partners/overview', (c) => {
    const { person } = c.var;
    const merchants = merchantsFor(person);
    const riders = ridersFor(person);
    const points = pointsFor(person);
    const having = (accounts: readonly { active: boolean }[], active: boolean) =>
      accounts.filter((one) => one.active === active).length;
    const ofType = (type: string) =>
      tally(points.filter((one) => one.type === type).map(({ status }) => status));
    // The defaults fill in the zeros that tally leaves out, so the station figures always carry
    // all three states.
    const { ACTIVE = 0, INACTIVE = 0, SUSPENDED = 0 } = ofType('PUDO_STATION');
    return c.json<PartnersOverview>({
      merchants: {
        ACTIVE: having(merchants, true),
        PENDING: 0,
        SUSPENDED: having(merchants, false),
        pending_applications: world.partnerApplications.listed(person, undefined, 'merchants')
          .length,
      },
      riders: {
        ACTIVE: having(riders, true),
        SUSPENDED: having(riders, false),
        online: riders.filter(({ id }) => availabilityOf(id) === 'ONLINE').length,
        on_delivery: riders.filter(({ id }) => jobsOf(id).length > 0).length,
      },
      pudos: ofType('PUDO'),
      pudo: { ACTIVE, INACTIVE, SUSPENDED },
      applications_note: 'Applications are decided under Partner applications.',
    });
  });

  // Merchants put their account state under status and riders put theirs under account. The list
  // filter relies on that difference, so keep both in step with it.
  const merchantRow = ({ id, business_name: name, cityId, ...account }: Merchant): PartnerRow => ({
    id,
    name,
    status: stateOf(account),
    ...place(cityId, MERCHANTS[id as keyof typeof MERCHANTS]?.ward),
    order_lines_window: records.linesOf(id).length,
    open_dispute_lines: records.disputes(({ merchant }) => merchant.id === id),
    open_risk_signals: records.signals(id),
  });
  const riderRow = ({ id, name, cityId, phone_number: phone, ...account }: Rider): PartnerRow => ({
    id,
    name,
    account: stateOf(account),
    availability: availabilityOf(id),
    ...place(cityId, RIDER_WARDS[id as keyof typeof RIDER_WARDS]),
    vehicle: records.riderOf(id)?.vehicle,
    phone,
    active_deliveries: jobsOf(id).length,
    open_risk_signals: records.signals(id),
  });
  type Merchant = (typeof partnerAccounts.merchants)[number];
  type Rider = (typeof partnerAccounts.riders)[number];

  // Each pass registers one list and two switch routes, and the handlers keep the kind they were
  // made with.
  for (const kind of ['merchants', 'riders'] as const) {
    app.get(`/operations/partners/${kind}`, (c) => {
      const { person } = c.var;
      demand(person, kind);
      const { page = '1', q = '', status, availability, work } = c.req.query();
      const rows =
        kind === 'merchants'
          ? merchantsFor(person).map(merchantRow)
          : ridersFor(person).map(riderRow);
      // Conditions add up, and an empty one is skipped. The status filter reads account first and
      // falls back to status, so it works for both kinds. Merchant rows have neither availability
      // nor active deliveries, so either of those filters empties the merchant list. Whatever text
      // is sent as work has the same meaning: at least one delivery under way.
      const found = rows.filter(
        (row) =>
          mentions(q, row.name, row.id, row.phone) &&
          (!status || (row.account ?? row.status) === status) &&
          (!availability || row.availability === availability) &&
          (!work || (row.active_deliveries ?? 0) > 0),
      );
      return c.json<PartnerRegistryPage>({
        ...deskPage(found, page, PAGE_SIZE),
        window_days: WINDOW_DAYS,
      });
    });

    // The flag is the state the account should end in, so suspend carries false and reactivate
    // true.
    for (const [action, active] of Object.entries({ suspend: false, reactivate: true })) {
      app.post(`/operations/partners/${kind}/:id/${action}`, async (c) => {
        const { person } = c.var;
        demand(person, kind);
        const sent = await bodyOf<{ reason: string; expectedVersion: number; confirm: true }>(c);
        const { reason = '', expectedVersion, confirm } = sent;
        // Spaces at the ends do not count towards the ten characters, and the confirmation is
        // needed as well.
        if (reason.trim().length < 10 || !confirm) refuse(400, 'Say why, and confirm it.');
        const id = c.req.param('id');
        const accounts: (MerchantAccountSummary | RiderAccountSummary)[] =
          kind === 'merchants' ? merchantsFor(person) : ridersFor(person);
        // The search covers just the accounts in the person's area, so this may be undefined when
        // it is handed to switchTo.
        const account = accounts.find((one) => one.id === id);
        // The switch must come before the activity entry: if it throws, nothing is recorded. The
        // expected version is the one the caller last saw, which the profile sends as version.
        partnerAccounts.switchTo(active, account, expectedVersion);
        const event = active ? 'ACCOUNT_REACTIVATED' : 'ACCOUNT_SUSPENDED';
        const by = { actor_name: person.name, actor_type: 'OPERATOR' };
        // The new entry goes in front of the earlier ones, which keeps the newest first.
        activity.set(id, [
          { at: timeAgo(0), event, ...by, outcome: 'SUCCESS', reason },
          ...(activity.get(id) ?? []),
        ]);
        return c.json({});
      });
    }
  }

  // The part common to both profiles. The opening entry comes last because it is the oldest, at 60
  // * 24 * 40 = 57,600 minutes or 40 days back. Of the two actions exactly one is allowed,
  // depending on whether the account is active.
  const shared = (kind: 'merchants' | 'riders', account: Merchant | Rider) => ({
    id: account.id,
    version: account.version,
    risk: { open_signals: records.signals(account.id) },
    activity: [
      ...(activity.get(account.id) ?? []),
      {
        at: timeAgo(60 * 24 * 40),
        event: 'ACCOUNT_OPENED',
        actor_type: 'SYSTEM',
        outcome: 'SUCCESS',
      },
    ],
    actions: {
      suspend: { allowed: account.active, effects: EFFECTS[kind].suspend },
      reactivate: { allowed: !account.active, effects: EFFECTS[kind].reactivate },
    },
  });

  app.get('/operations/partners/merchants/:id', (c) => {
    demand(c.var.person, 'merchants');
    const id = c.req.param('id');
    // The account is used without a check from here on, so refuse must end the request rather than
    // return.
    const account =
      merchantsFor(c.var.person).find((one) => one.id === id) ??
      refuse(404, 'This merchant is not in your area.');
    const lines = records.linesOf(id);
    // Accounts that are not in MERCHANTS have no seed; they get a null ward and 0 products.
    const seed = MERCHANTS[id as keyof typeof MERCHANTS];
    // Kept in a variable because the answer sets its own actions: that key replaces the shared
    // one, so the shared actions have to be spread in again next to pause.
    const base = shared('merchants', account);
    return c.json<PartnerProfile>({
      ...base,
      kind: 'merchant',
      name: account.business_name,
      status: { account: stateOf(account) },
      geography: place(account.cityId, seed?.ward),
      today: { 'new orders': lines.filter(({ line_state }) => line_state === 'NEW').length },
      performance: {
        window_days: WINDOW_DAYS,
        order_lines_by_state: tally(lines.map(({ line_state }) => line_state)),
        unavailable: ['acceptance time'],
        unavailable_reason: 'It is not measured yet.',
      },
      operations: {
        products_by_availability: { AVAILABLE: Object.keys(seed?.sells ?? {}).length },
        staff_by_status: { ACTIVE: 2 },
      },
      current_work: records.parcelsOf(id).filter(isUnderWay).map(workOf),
      disputes: { open_orders: records.disputes(({ merchant }) => merchant.id === id) },
      documents_note: 'Documents are kept with the application.',
      actions: {
        ...base.actions,
        pause: { reason: 'A merchant pauses the shop in their own application.' },
      },
    });
  });

  app.get('/operations/partners/riders/:id', (c) => {
    demand(c.var.person, 'riders');
    const id = c.req.param('id');
    const account =
      ridersFor(c.var.person).find((one) => one.id === id) ??
      refuse(404, 'This Delivery Partner is not in your area.');
    const deliveries = records.deliveriesOf(id);
    // The first of these gives the delivery state shown in the profile, and NO_CURRENT_DELIVERY
    // stands in when there is none.
    const work = deliveries.filter(isUnderWay);
    // Riders outside DELIVERY_PARTNERS, such as newly opened accounts, get null instead of an id
    // on the live map.
    const isKnown = Object.hasOwn(DELIVERY_PARTNERS, id);
    return c.json<PartnerProfile>({
      ...shared('riders', account),
      kind: 'rider',
      name: account.name,
      status: {
        account: stateOf(account),
        availability: availabilityOf(id),
        delivery: work[0]?.parcel.state ?? 'NO_CURRENT_DELIVERY',
      },
      geography: place(account.cityId, RIDER_WARDS[id as keyof typeof RIDER_WARDS]),
      vehicle: { class: records.riderOf(id)?.vehicle },
      today: { deliveries: deliveries.length - work.length, 'under way': work.length },
      performance: {
        window_days: WINDOW_DAYS,
        deliveries_by_state: tally(deliveries.map(({ parcel }) => parcel.state)),
      },
      current_work: work.map(workOf),
      disputes: { open_orders: records.disputes(({ parcel }) => parcel?.rider?.id === id) },
      live_map_agent_id: isKnown ? agentIdOf(id) : null,
      documents_note: 'The driving permit was checked with the application.',
    });
  });

  app.get('/operations/partners/nodes/:type/:id', (c) => {
    demand(c.var.person, 'nodes');
    const { type, id } = c.req.param();
    // Both id and type must match, so a point asked for under the wrong type gives the 404.
    const point =
      pointsFor(c.var.person).find((one) => one.id === id && one.type === type) ??
      refuse(404, 'This PUDO is not in your area.');
    const legs = stations.legs.filter(({ stationId }) => stationId === id);
    const fill = stations.fillOf(point);
    const ward = PUDO_WARDS[point.id];
    // Nodes do not use the shared part: their version is fixed at 1, their activity is empty, and
    // neither suspend nor reactivate is allowed here. The hours cover days 1 to 6, with day 6
    // closing at 18:00 instead of 20:00.
    return c.json<PartnerProfile>({
      kind: 'node',
      id,
      version: 1,
      name: point.operator,
      node_type: type,
      status: point.status,
      geography: place(point.city, ward),
      location: { city: { name: CITIES[point.city].name }, address: `${ward}, main road` },
      capacity: fill,
      today: { inbound: legs.length, left: 0, in_paid_storage_days: fill.current },
      risk: { open_signals: 0 },
      hours: [1, 2, 3, 4, 5, 6].map((day) => ({
        day_of_week: day,
        opens_at: '08:00',
        closes_at: day === 6 ? '18:00' : '20:00',
      })),
      activity: [],
      actions: {
        pause: { reason: 'Collection points are suspended under PUDO deliveries.' },
        suspend: { allowed: false, effects: [] },
        reactivate: { allowed: false, effects: [] },
      },
    });
  });
};
