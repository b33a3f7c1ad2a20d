/*
 * Plays the back office for sales between customers: moderation, listings, returns, uncollected
 * parcels, reports and local transfers. The seed data is turned into records once, when the area
 * is mounted, and later requests change those records in memory. A typical write finds its record,
 * checks the reason and the state, makes the change and leaves a note under the name of the staff
 * member. Moderation cases and listings are separate lists, linked only by the way their ids are
 * built.
 */
import { randomUUID } from 'node:crypto';
import type {
  C2cCustomerReport,
  C2cListing,
  C2cModerationCase,
  C2cPhotoFinding,
  C2cReturnCase,
  C2cUncollectedCase,
  C2cUncollectedDetail,
} from '../../../../operations-app/api/personalSales/personalSales';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { COLLECTION_POINTS } from '../../data/collectionPoints';
import { CUSTOMERS } from '../../data/marketplace';
import {
  CUSTOMER_REPORTS,
  LISTINGS,
  LOCAL_TRANSFERS,
  MODERATION_CASES,
  SALE_RETURNS,
  UNCOLLECTED,
} from '../../data/personalSales';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { fleetIn } from '../../world/fleet';

const ROOT = '/operations/c2c';
/**
 * Days a parcel may wait at a collection point. It serves the buyer's deadline as well as the
 * seller's after a return.
 */
const COLLECTION_DAYS = 7;
/**
 * States in which an uncollected case is finished. The default list and the count in the report
 * leave them out.
 */
const OVER = ['COLLECTED', 'SELLER_RECEIVED'];

/**
 * Positive days lie ahead and negative ones in the past: `inDays(2)` is the day after tomorrow,
 * `inDays(-2)` the day before yesterday.
 */
const inDays = (days: number) => timeAgo(-days * DAY);

/**
 * `confirmIn` is compared with undefined, so a value of 0 still gives a due date.
 */
const startingListings = (): C2cListing[] =>
  Object.entries(LISTINGS).map(([id, { title, price, state, seller, confirmIn }]) => ({
    listing_id: id,
    title,
    price,
    state,
    seller: CUSTOMERS[seller].name,
    seller_id: seller,
    confirmation_due_at: confirmIn === undefined ? null : inDays(confirmIn),
  }));

const startingCases = (): (C2cModerationCase & { photo_findings: C2cPhotoFinding[] })[] =>
  MODERATION_CASES.map(({ listing: id, condition, description, signals, findings = [] }) => {
    const { title = '', price = '', seller = 'customer-1' } = LISTINGS[id] ?? {};
    // The case id comes from the listing id: listing-4 becomes moderation-4. The decide route
    // turns it back in the same way, so both replacements must change together. In the findings
    // the seed is spread last and overrides the defaults before it.
    return {
      case_id: id.replace('listing', 'moderation'),
      listing: { title, price, condition, description },
      seller: { display_name: CUSTOMERS[seller].name },
      signals,
      photo_findings: findings.map((finding, place) => ({
        finding_id: `${id}-finding-${place + 1}`,
        same_seller: false,
        hash_kind: 'SHA256_EXACT',
        status: 'OPEN',
        photo_ref: `${id}/photo-${place + 1}`,
        ...finding,
      })),
    };
  });

/**
 * Seeds have different keys, and the presence of a key decides: without `arrived` or `until` the
 * date is null, and a `noRoute` key offers the retry. Tracking numbers count up from 301, so the
 * third return is PR-303.
 */
const startingReturns = (): C2cReturnCase[] =>
  SALE_RETURNS.map((seed, place) => ({
    return_case_id: `sale-return-${place + 1}`,
    return_tracking_number: `PR-${301 + place}`,
    state: seed.state,
    refund_amount: seed.refund,
    money_state: seed.money,
    fee: seed.fee,
    arrived_at_origin_pudo_at: 'arrived' in seed ? inDays(seed.arrived) : null,
    collection_deadline_at: 'until' in seed ? inDays(seed.until) : null,
    route_retry_available: 'noRoute' in seed,
  }));

/**
 * One parcel in three parts: `record` is what the list shows, `detail` is what the single view
 * shows, and `stations` only serves the filter by collection point.
 */
interface Uncollected {
  record: C2cUncollectedCase;
  stations: string[];
  detail: C2cUncollectedDetail;
}

/**
 * Builds a whole case from a few day counts, so its dates agree with each other. With `arrived` 3,
 * the custody events lie 5, 4, 3.2 and 3 days back and the reminders 2.5 and 2 days back. `back`
 * is the days since the parcel returned, and undefined means it is not back yet.
 */
function uncollectedFrom(seed: (typeof UNCOLLECTED)[number], place: number): Uncollected {
  const { state, arrived, back, item } = seed;
  // A parcel that arrived 5 days ago has 7 - 5 = 2 days left. One that arrived 9 days ago had its
  // deadline 2 days ago and is overdue if it still waits.
  const deadline = inDays(COLLECTION_DAYS - arrived);
  // Any state outside these three counts as a return. It brings a return leg, a return cost and a
  // refund that is not decided yet.
  const comesBack = !['AWAITING_COLLECTION', 'DEADLINE_PASSED', 'COLLECTED'].includes(state);
  // Only a parcel still waiting for its buyer can be overdue. A collected one is not, however long
  // ago it arrived.
  const waits = state === 'AWAITING_COLLECTION' || state === 'DEADLINE_PASSED';
  const reminder = { audience: 'BUYER', kind: 'COLLECTION_REMINDER' };
  return {
    stations: [seed.from, seed.to],
    record: {
      case_id: `uncollected-${place + 1}`,
      order_number: seed.order_number,
      state,
      arrived_at: inDays(-arrived),
      deadline_at: deadline,
      origin_arrived_at: back === undefined ? null : inDays(-back),
      seller_collect_by: back === undefined ? null : inDays(COLLECTION_DAYS - back),
      overdue: waits && arrived > COLLECTION_DAYS,
      on_hold: seed.on_hold ?? false,
      financial_policy_state: comesBack ? 'POLICY_UNRESOLVED' : 'NOT_NEEDED',
      last_error: seed.last_error ?? null,
    },
    detail: {
      financial: {
        item_payment: item,
        original_delivery_charge: { payer: 'BUYER', buyer_paid: '4500', seller_paid: '0' },
        return_delivery_cost: { allocated: comesBack ? '4500' : '0' },
        refund: { status: comesBack ? 'NOT_DECIDED' : 'NONE' },
        seller_proceeds: { status: state === 'COLLECTED' ? 'RELEASED' : 'HELD' },
        platform_fee: { status: 'HELD' },
        responsible_party: 'UNRESOLVED',
        recorded_adjustments: [],
      },
      custody: {
        events: [
          { seq: 1, holder_type: 'SELLER', evidence_type: 'LISTING', ago: arrived + 2 },
          { seq: 2, holder_type: 'PUDO', evidence_type: 'PIN', ago: arrived + 1 },
          { seq: 3, holder_type: 'DELIVERY_PARTNER', evidence_type: 'PIN', ago: arrived + 0.2 },
          { seq: 4, holder_type: 'PUDO', evidence_type: 'SCAN', ago: arrived },
        ].map(({ ago, ...event }) => ({
          ...event,
          parallel_index: 0,
          occurred_at: inDays(-ago),
        })),
      },
      return_legs: comesBack
        ? [
            {
              return_leg_id: `uncollected-${place + 1}-leg-1`,
              sequence_number: 1,
              origin_type: 'PUDO',
              destination_type: 'PUDO',
              status: back === undefined ? 'IN_PROGRESS' : 'COMPLETED',
              completed_at: back === undefined ? null : inDays(-back),
            },
          ]
        : [],
      notifications: {
        attempts: [
          { ...reminder, attempt_id: 'attempt-1', outcome: 'DELIVERED', ago: arrived - 0.5 },
          {
            ...reminder,
            attempt_id: 'attempt-2',
            outcome: 'FAILED',
            error: 'Phone switched off',
            ago: arrived - 1,
          },
        ].map(({ ago, ...attempt }) => ({ ...attempt, attempted_at: inDays(-ago) })),
      },
      audit: [
        {
          event_id: `uncollected-${place + 1}-event-1`,
          created_at: inDays(-arrived),
          action: 'CASE_OPENED',
          actor_type: 'SYSTEM',
        },
      ],
    },
  };
}

/**
 * The first match or a 404. Callers use the result without a test, and what they get is the stored
 * object itself, so changing it changes the list.
 */
const withId = <One>(list: readonly One[], matches: (one: One) => boolean): One =>
  list.find(matches) ?? refuse(404, 'This record does not exist.');

/** Second-hand sales between customers, and what staff decide on them. */
export const personalSales: Area = (app, world) => {
  const { note } = world.personalSales;
  const listings = startingListings();
  // Declared with `let`, like `reports`, because a decision replaces the list with one that lacks
  // the decided entry. The other lists keep their entries and change them in place.
  let cases = startingCases();
  const returns = startingReturns();
  const uncollected = UNCOLLECTED.map(uncollectedFrom);
  let reports: C2cCustomerReport[] = CUSTOMER_REPORTS.map((report, place) => ({
    report_id: `sale-report-${place + 1}`,
    ...report,
  }));
  // A null status means nobody has the transfer. Both transfer lists and the assign and release
  // steps depend on it.
  const transfers = LOCAL_TRANSFERS.map(({ carried, from, to, ...transfer }, place) => ({
    ...transfer,
    leg_id: `local-leg-${place + 1}`,
    from: COLLECTION_POINTS[from].operator,
    to: COLLECTION_POINTS[to].operator,
    status: carried ? 'IN_PROGRESS' : null,
  }));

  app.get(`${ROOT}/moderation`, (c) => c.json(cases));

  app.post(`${ROOT}/photo-findings/:id/review`, async (c) => {
    const { decision = '', note: text } = await bodyOf<{ decision: string; note: string }>(c);
    const id = c.req.param('id');
    // Flattening the cases copies no finding, so the change below also shows in the case that
    // holds it.
    const finding = withId(
      cases.flatMap(({ photo_findings }) => photo_findings),
      ({ finding_id }) => finding_id === id,
    );
    if (finding.status !== 'OPEN') return refuse(409, 'Somebody has reviewed this finding.');
    // Every decision except NO_CONCERN has to be explained.
    if (decision !== 'NO_CONCERN') demandReason(text, 5);
    Object.assign(finding, { status: 'REVIEWED', review_decision: decision });
    note(c.var.person, `FINDING_${decision}`, 'PHOTO_FINDING', id, text);
    return c.json({});
  });

  app.post(`${ROOT}/moderation/:id/decide`, async (c) => {
    const { decision = '', reason } = await bodyOf<{ decision: string; reason: string }>(c);
    const id = c.req.param('id');
    // The result is dropped: the call only gives 404 for a case that is gone, before the listing
    // is touched.
    withId(cases, ({ case_id }) => case_id === id);
    if (decision === 'REJECT') demandReason(reason, 5);
    const listing = withId(
      listings,
      ({ listing_id }) => listing_id === id.replace('moderation', 'listing'),
    );
    listing.state = decision === 'APPROVE' ? 'ACTIVE' : 'REJECTED';
    // Removing the case takes it out of the queue, and a second decision on it ends in 404. Its
    // photo findings go with it.
    cases = cases.filter(({ case_id }) => case_id !== id);
    note(c.var.person, `LISTING_${decision}`, 'LISTING', listing.listing_id, reason);
    return c.json({});
  });

  app.get(`${ROOT}/listings`, (c) => c.json(listings));

  // Each call registers one route. The state is tested before the reason, and the note is named
  // after the new state, so a reinstated listing is noted as LISTING_ACTIVE.
  const moveListing = (action: 'remove' | 'reinstate', state: string, from: readonly string[]) =>
    app.post(`${ROOT}/listings/:id/${action}`, async (c) => {
      const { reason } = await bodyOf<{ reason: string }>(c);
      const listing = withId(listings, ({ listing_id }) => listing_id === c.req.param('id'));
      if (!from.includes(listing.state)) return refuse(409, 'This listing has moved on.');
      demandReason(reason, 5);
      listing.state = state;
      note(c.var.person, `LISTING_${state}`, 'LISTING', listing.listing_id, reason);
      return c.json({});
    });
  // RESERVED and SOLD are missing from both lists, so a listing with a sale under way or done
  // cannot be moved by staff.
  moveListing('remove', 'REMOVED', ['ACTIVE', 'PENDING_REVIEW', 'REJECTED']);
  moveListing('reinstate', 'ACTIVE', ['REMOVED', 'REJECTED']);

  app.post(`${ROOT}/sellers/:id/restrict`, async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    const id = c.req.param('id');
    demandReason(reason, 5);
    // Takes down only what is ACTIVE. Listings of the seller in any other state stay as they are.
    for (const listing of listings) {
      if (listing.seller_id === id && listing.state === 'ACTIVE') listing.state = 'REMOVED';
    }
    note(c.var.person, 'SELLER_RESTRICTED', 'CUSTOMER', id, reason);
    return c.json({});
  });

  app.get(`${ROOT}/returns`, (c) => c.json(returns));

  app.post(`${ROOT}/returns/:id/retry-route`, async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    const one = withId(returns, ({ return_case_id }) => return_case_id === c.req.param('id'));
    demandReason(reason, 5);
    // State and flag change together, so a return on its way again no longer offers a retry.
    Object.assign(one, { state: 'IN_TRANSIT', route_retry_available: false });
    note(c.var.person, 'ROUTE_RETRIED', 'RETURN', one.return_case_id, reason);
    return c.json({});
  });

  app.post(`${ROOT}/returns/:id/release`, async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    const one = withId(returns, ({ return_case_id }) => return_case_id === c.req.param('id'));
    // A return without any fee record is refused as well, because the missing state is not PAID.
    if (one.fee?.state !== 'PAID') return refuse(409, 'The seller has not paid the platform fee.');
    one.state = 'READY_FOR_SELLER';
    note(c.var.person, 'RETURN_RELEASED', 'RETURN', one.return_case_id, reason);
    return c.json({});
  });

  app.get(`${ROOT}/uncollected`, (c) => {
    const { q = '', state, overdueOnly, stationId } = c.req.query();
    // Without a state the finished cases are hidden, but asking for COLLECTED by name shows them.
    // The search text is put in capitals before it is compared, so "ab1" finds an order number
    // containing "AB1". An empty search matches every order number, and a case without one is left
    // out.
    return c.json(
      uncollected
        .filter(
          ({ record, stations }) =>
            (state ? record.state === state : !OVER.includes(record.state)) &&
            (!overdueOnly || record.overdue) &&
            (!stationId || stations.includes(stationId)) &&
            record.order_number?.includes(q.toUpperCase()),
        )
        .map(({ record }) => record),
    );
  });

  const uncollectedWith = (id: string) =>
    withId(uncollected, ({ record }) => record.case_id === id);

  app.get(`${ROOT}/uncollected/:id`, (c) => c.json(uncollectedWith(c.req.param('id')).detail));

  app.post(`${ROOT}/uncollected/:id/:action`, async (c) => {
    type Sent = { reason: string; hold: boolean; kind: string; amount: string; party: string };
    const { reason, hold, kind = '', amount, party } = await bodyOf<Sent>(c);
    const { record, detail } = uncollectedWith(c.req.param('id'));
    // Demanded before the action is looked at, so every step needs a reason. The returned text is
    // what the record, the audit entry and the note all use.
    const said = demandReason(reason, 5);
    // Taken once, so a financial record and its audit entry carry the same time.
    const now = timeAgo(0);
    const action = c.req.param('action');
    // Financial records and holds are possible in any state of the parcel. They only add an entry
    // or set a flag and do not move it.
    if (action === 'financial-records') {
      detail.financial.recorded_adjustments.push({
        record_id: randomUUID(),
        created_at: now,
        kind,
        amount,
        party,
        reason: said,
        recorded_by: c.var.person.name,
      });
    } else if (action === 'hold') {
      record.on_hold = hold ?? false;
    } else if (record.state === 'SELLER_UNCLAIMED') {
      // An unclaimed parcel goes back to waiting for its seller, with a fresh period of 7 days
      // from now.
      record.state = 'RETURNED_TO_ORIGIN';
      record.seller_collect_by = inDays(COLLECTION_DAYS);
    } else {
      return refuse(409, 'This parcel has moved on.');
    }
    // Makes the audit name from the address: financial-records becomes FINANCIAL_RECORDS.
    const done = action.toUpperCase().replace('-', '_');
    detail.audit.push({
      event_id: randomUUID(),
      created_at: now,
      action: done,
      actor_type: 'OPERATOR',
      reason: said,
    });
    note(c.var.person, done, 'UNCOLLECTED_CASE', record.case_id, said);
    return c.json({});
  });

  app.get(`${ROOT}/reports`, (c) => c.json(reports));

  app.post(`${ROOT}/reports/:id/decide`, async (c) => {
    const { decision = '', note: text } = await bodyOf<{ decision: string; note: string }>(c);
    const id = c.req.param('id');
    // Only checks that the report is still there, so a second decision gets 404 and not a second
    // note.
    withId(reports, ({ report_id }) => report_id === id);
    // Whatever the decision, the report leaves the list. The decision itself lives on only in the
    // note.
    reports = reports.filter(({ report_id }) => report_id !== id);
    note(c.var.person, `REPORT_${decision}`, 'REPORT', id, text);
    return c.json({});
  });

  // Together with the next route this splits one array by status, so a transfer is in exactly one
  // of the two lists.
  app.get(`${ROOT}/local-transfers`, (c) =>
    c.json({ transfers: transfers.filter(({ status }) => !status), limited: false }),
  );
  app.get(`${ROOT}/local-transfers/assigned`, (c) =>
    c.json({ transfers: transfers.filter(({ status }) => status), limited: false }),
  );

  const candidatesFor = (legId: string) => {
    const { vehicle } = withId(transfers, ({ leg_id }) => leg_id === legId);
    // A rider must be on shift, in kampala and on the vehicle that the transfer needs. The
    // registration is built from the id: rider-7 gives 7, padded to 007, and so UF007K.
    return fleetIn(world)
      .filter((rider) => rider.isOnShift && rider.city === 'kampala' && rider.vehicle === vehicle)
      .map(({ id, name }) => ({
        agent_id: id,
        name,
        vehicle,
        registration: `UF${id.replace('rider-', '').padStart(3, '0')}K`,
      }));
  };

  app.get(`${ROOT}/local-transfers/:id/candidates`, (c) =>
    c.json({ candidates: candidatesFor(c.req.param('id')), limited: false }),
  );

  app.post(`${ROOT}/local-transfers/:id/assign`, async (c) => {
    const { agentId, reason } = await bodyOf<{ agentId: string; reason: string }>(c);
    const id = c.req.param('id');
    const leg = withId(transfers, ({ leg_id }) => leg_id === id);
    demandReason(reason, 5);
    if (leg.status) return refuse(409, 'Somebody has this transfer by now.');
    // The candidates are worked out again at this moment, because a rider may have ended the shift
    // since the list was loaded.
    if (!candidatesFor(id).some(({ agent_id }) => agent_id === agentId)) {
      return refuse(409, 'This delivery partner is not available any more.');
    }
    // This alone moves the transfer from the open list to the assigned one.
    leg.status = 'PENDING';
    note(c.var.person, 'TRANSFER_ASSIGNED', 'TRANSFER', id, reason);
    return c.json({});
  });

  app.post(`${ROOT}/local-transfers/:id/release`, async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    const id = c.req.param('id');
    const leg = withId(transfers, ({ leg_id }) => leg_id === id);
    demandReason(reason, 5);
    // Only a transfer that is assigned but not yet carried can be released. Setting the status to
    // null puts it back among the open ones.
    if (leg.status !== 'PENDING') return refuse(409, 'The parcel has been picked up.');
    leg.status = null;
    note(c.var.person, 'TRANSFER_RELEASED', 'TRANSFER', id, reason);
    return c.json({});
  });

  // Counted afresh from the lists on each request, so it follows every decision made above.
  app.get(`${ROOT}/report`, (c) => {
    const count = (state: string) => listings.filter((one) => one.state === state).length;
    return c.json({
      listings: { active: count('ACTIVE'), reserved: count('RESERVED'), sold: count('SOLD') },
      waiting: { moderation: cases.length, reports: reports.length },
      returns: {
        open: returns.filter(({ state }) => state !== 'UNCLAIMED').length,
        unclaimed: returns.filter(({ state }) => state === 'UNCLAIMED').length,
      },
      not_collected: uncollected.filter(({ record }) => !OVER.includes(record.state)).length,
    });
  });
};
