/*
 * Works out the ward desk from the world's partners, stations, orders and applications at each
 * request, and keeps no state of its own. The wards a person may see come from wardsFor, and the
 * lookups by id search only inside them, so a ward, application or order elsewhere is refused. The
 * summary and the detail of a ward share the same helpers, so that they agree on who is there. The
 * one lasting change is a recommendation, stored as a visit on the application, and the scores of
 * Ward Managers are counted from these visits.
 */
import { randomUUID } from 'node:crypto';
import type {
  WardApplication,
  WardDeskOverview,
  WardDetail,
  WardPartner,
  WardRecommendation,
  WardSummary,
} from '../../../../operations-app/api/wardDesk/wardDesk';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CUSTOMERS, MERCHANTS } from '../../data/marketplace';
import { APPLICANT_WARDS, PUDO_WARDS, RIDER_WARDS, WARD_MANAGERS } from '../../data/partnerWards';
import { CITIES, type CityId, wardsOf } from '../../data/places';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf, type Order } from '../../world/orders';
import { parcelIn } from '../../world/parcels';
import type { PartnerApplication } from '../../world/partnerApplications';
import type { Person } from '../../world/people';

type Ward = ReturnType<typeof wardsOf>[number];

/**
 * A ward with fewer active merchants than this has the gap FEW_MERCHANTS. The overview also sends
 * the number along, so that the screen and the count use the same one.
 */
const MERCHANT_TARGET = 2;
/** So that the desk shows those with a reason to be called first. */
const MOST_ORDERS = 25;
/**
 * Once an application has another status, it leaves the list of its ward and takes no more
 * recommendations.
 */
const OPEN = ['SUBMITTED', 'UNDER_REVIEW'];

const WARDS = (Object.keys(CITIES) as CityId[]).flatMap(wardsOf);

/**
 * A ward must lie in the person's area and, for someone limited to wards, also be on their list. A
 * list without entries still limits, to no ward at all, since an empty array is truthy.
 */
const wardsFor = (person: Person): Ward[] => {
  const { scope } = person.profile;
  const own = scope?.wardOnly ? scope.wards?.map(({ id }) => id) : undefined;
  return WARDS.filter((ward) => inAreaOf(person)(ward) && (!own || own.includes(ward.id)));
};

/**
 * One open flag is enough. This decides which orders come first and whether a customer's contact
 * may be shown.
 */
const hasOpenProblem = ({ flags }: Order) => flags.some(({ status }) => status === 'OPEN');

/** What Ward Managers look after in the wards: who works there, whom to visit, and what is wrong. */
export const wardDesk: Area = (app, world) => {
  const { partnerAccounts, partnerApplications, stations, orders } = world;
  // Hono runs handlers in the order in which they are added, so this has to stand before the
  // routes that it guards.
  app.use('/operations/ward-desk/*', async (c, next) => {
    moduleHoldersOnly(c.var.person, 'WARD_DESK');
    await next();
  });

  // Partners don't carry their ward here: it is looked up by their id in tables that hold the
  // ward's name.
  const partnersIn = ({ name: wardName, cityId }: Ward) => {
    const row = (id: string, name: string, status: string): WardPartner => ({
      id,
      name,
      status,
      onboardedByMe: id.endsWith('9'),
    });
    // The city is compared too, because a ward's name alone doesn't say which city it is in. An id
    // that is missing from the table gives undefined and so belongs to no ward.
    const isHere = (id: string, city: string, wards: Readonly<Record<string, string>>) =>
      city === cityId && wards[id] === wardName;
    // Brings the merchants into the same form as the tables for stations and riders, from id to
    // ward name, so that isHere can take all three.
    const shopWards = Object.fromEntries(
      Object.entries(MERCHANTS).map(([id, merchant]) => [id, merchant.ward]),
    );
    // Merchants and riders have a flag that becomes a status; stations bring a status of their
    // own.
    const stateOf = ({ active }: { active: boolean }) => (active ? 'ACTIVE' : 'SUSPENDED');
    return {
      merchants: partnerAccounts.merchants
        .filter((one) => isHere(one.id, one.cityId, shopWards))
        .map((one) => row(one.id, one.business_name, stateOf(one))),
      pudo: stations.points
        .filter((one) => isHere(one.id, one.city, PUDO_WARDS))
        .map((one) => row(one.id, one.operator, one.status)),
      riders: partnerAccounts.riders
        .filter((one) => isHere(one.id, one.cityId, RIDER_WARDS))
        .map((one) => row(one.id, one.name, stateOf(one))),
    };
  };
  // This table leads from the applicant's name to the id of a ward, unlike those for partners,
  // which hold ward names.
  const applicationsIn = ({ id }: Ward) =>
    partnerApplications.all.filter(
      ({ name, application_status: status }) =>
        APPLICANT_WARDS[name] === id && OPEN.includes(status),
    );

  const summaryOf = (ward: Ward): WardSummary => {
    const { merchants, pudo, riders } = partnersIn(ward);
    // Suspended merchants count in the total but not towards the target: three merchants of whom
    // one is active give merchants 3, activeMerchants 1 and the gap FEW_MERCHANTS.
    const active = merchants.filter(({ status }) => status === 'ACTIVE').length;
    const managers = WARD_MANAGERS.filter(({ wards }) => wards.includes(ward.id));
    // The keys themselves are sent as codes, for those that are true. The totals of the overview
    // look for the same texts, so a renamed key must change there as well.
    const gaps = {
      NO_PUDO: pudo.length === 0,
      FEW_MERCHANTS: active < MERCHANT_TARGET,
      NO_WARD_MANAGER: managers.length === 0,
    };
    return {
      wardId: ward.id,
      name: ward.name,
      cityName: CITIES[ward.cityId].name,
      gaps: Object.entries(gaps).flatMap(([gap, isOpen]) => (isOpen ? [gap] : [])),
      activeMerchants: active,
      merchants: merchants.length,
      pudoPoints: pudo.length,
      riders: riders.length,
      openApplications: applicationsIn(ward).length,
      wardManagers: managers.map(({ name }) => ({ name })),
    };
  };

  const scores = () =>
    WARD_MANAGERS.map(({ operatorId, name }) => {
      // Visits are tied to a manager by name. Each takes the present status of its application, so
      // a score changes when the application is decided later.
      const visited = partnerApplications.all.flatMap((application) =>
        (application.visits ?? [])
          .filter(({ workerName }) => workerName === name)
          .map(({ recommendation }) => ({ recommendation, state: application.application_status })),
      );
      const recommended = visited.filter(({ recommendation }) => recommendation === 'RECOMMEND');
      // Counts visits, not applications. Four visits with three recommendations, of which one was
      // approved, one rejected and one is still under review, give 4, 3, 1 and 1, so the last two
      // needn't add up to the recommendations.
      const ended = (wanted: string) => recommended.filter(({ state }) => state === wanted).length;
      return {
        operatorId,
        name,
        visits: visited.length,
        recommended: recommended.length,
        approved: ended('APPROVED'),
        rejected: ended('REJECTED'),
      };
    });

  app.get('/operations/ward-desk', (c) => {
    moduleHoldersOnly(c.var.person, 'WARD_DESK');
    const { scope } = c.var.person.profile;
    // Wards with the most gaps come first. The sort is stable, so wards with equally many keep the
    // order of the list of wards.
    const wards = wardsFor(c.var.person)
      .map(summaryOf)
      .sort((one, other) => other.gaps.length - one.gaps.length);
    const having = (gap: string) => wards.filter(({ gaps }) => gaps.includes(gap)).length;
    return c.json<WardDeskOverview>({
      wards,
      wardOnly: scope?.wardOnly === true,
      totals: {
        wards: wards.length,
        withoutPudo: having('NO_PUDO'),
        fewMerchants: having('FEW_MERCHANTS'),
        withoutWardManager: having('NO_WARD_MANAGER'),
      },
      merchantTarget: MERCHANT_TARGET,
      wardManagerScores: scope?.wardOnly ? undefined : scores(),
    });
  });

  // The name decides whether it is the person's own application, by the same comparison with which
  // the recommendation route refuses it.
  const applicationOf = (person: Person, application: PartnerApplication): WardApplication => ({
    applicationId: application.lead_id,
    applicantName: application.name,
    kind: application.kind,
    status: application.application_status,
    submittedAt: application.agreement_acceptances?.[0]?.acceptedAt,
    recommendations: (application.visits ?? []).map((visit) => ({
      recommendationId: visit.recommendationId,
      recordedAt: visit.visitedAt,
      recommendation: visit.recommendation,
      notes: visit.notes,
    })),
    ownApplication: application.name === person.name,
  });

  // Orders hold the name of the ward and not its id, so the city has to match as well.
  const ordersIn = ({ name, cityId }: Ward) =>
    orders.filter((order) => order.cityId === cityId && order.customer.delivery_ward === name);

  app.get('/operations/ward-desk/wards/:id', (c) => {
    const { person } = c.var;
    const ward =
      wardsFor(person).find(({ id }) => id === c.req.param('id')) ??
      refuse(404, 'This ward is not one of yours.');
    const here = ordersIn(ward);
    // Orders with an open problem are sorted to the front before the list is cut to 25, so an
    // order without one is dropped first. The problems further down are taken from the uncut list
    // and stay complete. The sort works on a copy.
    return c.json<WardDetail>({
      ward: { name: ward.name, cityName: CITIES[ward.cityId].name },
      ...partnersIn(ward),
      applications: applicationsIn(ward).map((one) => applicationOf(person, one)),
      orders: [...here]
        .sort((one, other) => Number(hasOpenProblem(other)) - Number(hasOpenProblem(one)))
        .slice(0, MOST_ORDERS)
        .map((order) => ({
          orderId: order.order.order_id,
          orderNumber: order.order.order_number ?? order.order.order_id,
          hasOpenProblem: hasOpenProblem(order),
          state: order.order.state,
          placedAt: order.order.created_at,
          fulfillmentType: order.order.fulfillment_type,
          customerFirstName: order.customer.display_name?.split(' ')[0] ?? '',
          merchants: order.lines.map(({ merchant }) => merchant.name),
        })),
      parcelsWaiting: stations.legs
        .filter(
          ({ where, stationId }) =>
            where === 'AT_STATION' &&
            PUDO_WARDS[stationId] === ward.name &&
            stations.find(stationId).city === ward.cityId,
        )
        .map(({ groupId, stationId }) => {
          // The order gives the tracking number, and the parcel tells since when it has waited.
          const { order, parcel } = parcelIn(world, groupId);
          return {
            packageId: groupId,
            trackingNumber: `TRK-${order.order.order_number}`,
            status: 'AWAITING_COLLECTION',
            station: stations.find(stationId).operator,
            since: parcel.state_entered_at,
          };
        }),
      problems: here.flatMap(({ order, flags }) =>
        flags
          .filter(({ status }) => status === 'OPEN')
          .map((flag) => ({
            flagId: flag.flag_id,
            reason: flag.reason,
            orderId: order.order_id,
            since: flag.created_at,
          })),
      ),
    });
  });

  app.post('/operations/ward-desk/applications/:id/recommendation', async (c) => {
    const { person } = c.var;
    const { notes = '', ...found } = await bodyOf<WardRecommendation>(c);
    // The ward is found first, because the visit records its name. Only open applications in the
    // person's own wards are searched.
    const ward = wardsFor(person).find((one) =>
      applicationsIn(one).some(({ lead_id }) => lead_id === c.req.param('id')),
    );
    const application =
      ward && applicationsIn(ward).find(({ lead_id }) => lead_id === c.req.param('id'));
    // The same answer covers an unknown id, a ward of someone else and an application that was
    // decided in the meantime.
    if (!ward || !application) return refuse(409, 'This application waits for no visit any more.');
    if (application.name === person.name) return refuse(403, 'This is your own application.');
    // Spaces at the ends don't count towards the ten characters, but the notes are stored as they
    // were sent.
    if (notes.trim().length < 10)
      return refuse(400, 'Write what you saw, in 10 characters or more.');
    // The whole list is built before it is assigned, so a missing recommendation refuses the
    // request and leaves no half visit behind. Earlier visits stay, and the new one goes last.
    application.visits = [
      ...(application.visits ?? []),
      {
        recommendationId: randomUUID(),
        recommendation: found.recommendation ?? refuse(400, 'Say whether you recommend them.'),
        workerName: person.name,
        wardName: ward.name,
        notes,
        visitedAt: timeAgo(0),
        locationConfirmed: found.locationConfirmed ?? false,
        photosConfirmed: found.photosConfirmed ?? false,
        trainedOnApp: found.trainedOnApp ?? false,
      },
    ];
    return c.json({});
  });

  app.post('/operations/ward-desk/orders/:id/customer-contact', async (c) => {
    const { reason = '' } = await bodyOf<{ reason: string }>(c);
    demandReason(reason, 10);
    // Searches the orders of the person's own wards only, so an order elsewhere is answered like
    // an unknown one.
    const order = wardsFor(c.var.person)
      .flatMap(ordersIn)
      .find((one) => one.order.order_id === c.req.param('id'));
    // The phone number is given only while a problem is open; when the last flag closes, this
    // route refuses again.
    if (!order || !hasOpenProblem(order)) return refuse(409, 'This order has no open problem.');
    const { name, phone } = CUSTOMERS[order.customer.id as keyof typeof CUSTOMERS];
    return c.json({ orderId: order.order.order_id, customerName: name, phone });
  });
};
