import type { PartnerRegistryPage } from '../../../../operations-app/api/partners/partners';
import type {
  ComplianceIncident,
  InTransitParcel,
  ParcelRedirect,
  StationParcels,
  StationRequirement,
  StationStatusChange,
} from '../../../../operations-app/api/stations/stations';
import { minutesAgo, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { PUDO_WARDS } from '../../data/partnerWards';
import { CITIES } from '../../data/places';
import { INCIDENTS } from '../../data/stations';
import { demandReason } from '../../demandReason';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import { parcelIn } from '../../world/parcels';
import type { Person } from '../../world/people';
import type { StationLeg } from '../../world/stations';

/** Small, so that searches have more than one page. */
const PAGE_SIZE = 5;

const LEG_STATUS: Record<StationLeg['where'], string> = {
  AT_MERCHANT: 'PENDING',
  WITH_DELIVERY_PARTNER: 'IN_TRANSIT',
  AT_STATION: 'RECEIVED',
};

const CHANGED = 'This PUDO station has changed meanwhile.';

const maySetHours = ({ profile: { admin, title } }: Person): boolean =>
  admin === true || title === 'CEO' || title === 'COUNTRY_CEO';

/** The stations where customers collect: their parcels, their hours and what went wrong there. */
export const stations: Area = (app, { orders, stations: world }) => {
  let incidents: ComplianceIncident[] = INCIDENTS.map((incident) => ({
    incident_id: incident.id,
    station_id: incident.stationId,
    kind: incident.kind,
    detail: incident.detail,
    occurred_at: timeAgo(incident.minutesAgo),
  }));
  const hours: StationRequirement = {
    configured: false,
    opens_at: '08:00',
    closes_at: '20:00',
    note: 'Two PUDOs close before 20:00 and must change their hours.',
    history: [],
  };

  const isHere = (person: Person) => (stationId: string) =>
    inAreaOf(person)({ cityId: world.find(stationId).city });
  const orderOf = ({ groupId }: StationLeg) => {
    const { order_id, order_number } = parcelIn({ orders }, groupId).order.order;
    return { order_id, order_number: order_number ?? null };
  };

  app.get('/operations/partners/nodes', (c) => {
    const { page = '1', q = '', status, type } = c.req.query();
    const found = world.points.filter(
      (point) =>
        inAreaOf(c.var.person)({ cityId: point.city }) &&
        (!type || point.type === type) &&
        (!status || point.status === status) &&
        mentions(q, point.operator),
    );
    const rows = found.map((point) => ({
      id: point.id,
      name: point.operator,
      status: point.status,
      node_type: point.type,
      city: { name: CITIES[point.city].name },
      ward: { name: PUDO_WARDS[point.id] },
      ...world.fillOf(point),
    }));
    return c.json<PartnerRegistryPage>({
      ...deskPage(rows, page, PAGE_SIZE),
      window_days: 30,
    });
  });

  app.get('/operations/station-requirements', (c) => c.json(hours));

  app.put('/operations/station-requirements', async (c) => {
    const { closesAt = '', ...sent } = await bodyOf<{ closesAt: string; reason: string }>(c);
    if (!maySetHours(c.var.person)) return refuse(403, 'Only the CEO or a Country CEO sets this.');
    const reason = demandReason(sent.reason);
    if (closesAt <= hours.opens_at) return refuse(400, 'A PUDO closes after it has opened.');
    Object.assign(hours, { configured: true, closes_at: closesAt, note: null });
    hours.history.unshift({
      requirement_id: `requirement-${hours.history.length + 1}`,
      effective_from: timeAgo(0),
      closes_at: closesAt,
      reason,
    });
    return c.json({});
  });

  app.get('/operations/station-compliance/incidents', (c) =>
    c.json(incidents.filter(({ station_id }) => isHere(c.var.person)(station_id))),
  );

  app.post('/operations/station-compliance/incidents/:id/resolve', async (c) => {
    const { resolution } = await bodyOf<{ resolution: string }>(c);
    demandReason(resolution);
    const id = c.req.param('id');
    if (!incidents.some((one) => one.incident_id === id)) {
      return refuse(409, 'Somebody has resolved this problem.');
    }
    incidents = incidents.filter((one) => one.incident_id !== id);
    return c.json({});
  });

  app.get('/operations/station-compliance/stations/:id/parcels', (c) => {
    const { id, operator, status, freeSlots } = world.find(c.req.param('id'));
    const legs = world.legs.filter(({ stationId }) => stationId === id);
    return c.json<StationParcels>({
      station_id: id,
      name: operator,
      status,
      capacity_for_planning: freeSlots || null,
      parcels: legs.map((leg) => ({
        ...orderOf(leg),
        leg_id: leg.id,
        where: leg.where,
        leg_status: LEG_STATUS[leg.where],
      })),
    });
  });

  app.put('/operations/station-compliance/stations/:id/status', async (c) => {
    const { status, expectedStatus, ...sent } = await bodyOf<StationStatusChange>(c);
    demandReason(sent.reason);
    const station = world.find(c.req.param('id'));
    if (station.status !== expectedStatus) return refuse(409, CHANGED);
    station.status = status ?? refuse(400, 'Say what it turns to.');
    return c.json({});
  });

  app.post('/operations/station-compliance/legs/:id/redirect', async (c) => {
    const { stationId = '', expectedStationId, ...sent } = await bodyOf<ParcelRedirect>(c);
    demandReason(sent.reason);
    const leg = world.legs.find(({ id }) => id === c.req.param('id'));
    if (!leg) return refuse(404, 'This parcel is bound for no PUDO station.');
    if (leg.stationId !== expectedStationId) return refuse(409, 'This parcel goes elsewhere now.');
    if (leg.where === 'AT_STATION') return refuse(409, 'The station has this parcel already.');
    const from = world.find(leg.stationId);
    const to = world.find(stationId);
    if (from.status === 'ACTIVE') return refuse(409, CHANGED);
    if (to.status !== 'ACTIVE') return refuse(409, `${to.operator} takes no parcels now.`);
    if (to.city !== from.city) {
      return refuse(409, `${to.operator} is outside the delivery city of this parcel.`);
    }
    world.redirect(leg, to.id);
    return c.json({});
  });

  app.get('/operations/station-deliveries/in-transit', (c) =>
    c.json<InTransitParcel[]>(
      world.legs
        .filter(
          ({ where, stationId }) =>
            where === 'WITH_DELIVERY_PARTNER' && isHere(c.var.person)(stationId),
        )
        .map((leg) => {
          const { operator, city } = world.find(leg.stationId);
          const limit = world.overdueAfter[city] ?? null;
          const { pickedUpAt } = leg;
          return {
            ...orderOf(leg),
            leg_id: leg.id,
            station_name: operator,
            overdue: limit !== null && pickedUpAt !== undefined && pickedUpAt < minutesAgo(limit),
            minutes_in_transit:
              pickedUpAt === undefined ? null : Math.round((Date.now() - pickedUpAt) / 60_000),
            overdue_after_minutes: limit,
          };
        }),
    ),
  );
};
