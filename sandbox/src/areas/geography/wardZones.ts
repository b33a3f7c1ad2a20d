/*
 * Reports the wards of a city as delivery areas, saves their boundaries and restricts deliveries
 * in a ward or a whole city for a time. Handlers go through cityFor or wardFor, which check the
 * person's work area, before they change anything. A ward restriction takes effect at once, while
 * one for a whole city from a person without country authority becomes a request that waits for
 * approval or rejection. Open requests live in a map inside the area; wards and restrictions live
 * in the shared places object. Registering the area also creates one ward restriction and one open
 * request.
 */
import type {
  Boundary,
  BoundaryChange,
  BoundaryImpact,
  CityZoneReport,
  WardZone,
} from '../../../../operations-app/api/geography/geography';
import type { MapPosition } from '../../../../operations-app/api/liveMap/liveMap';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { WARD_CENTRES } from '../../data/mapPlaces';
import { MERCHANTS } from '../../data/marketplace';
import { WITHOUT_FEE } from '../../data/places';
import { demandReason } from '../../demandReason';
import { kampalaTime } from '../../kampalaTime';
import { refuse } from '../../refusal';
import { fleetIn, roadMetres } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import type { PlacedWard } from '../../world/places';
import { SecondConfirmations } from '../../world/secondConfirmations';
import type { World } from '../../world/world';

const merchantsIn = (cityId: string) =>
  Object.values(MERCHANTS).filter(({ city }) => city === cityId);

/** The ward whose middle is nearest. */
function wardNear(at: MapPosition, wards: readonly PlacedWard[]): PlacedWard | undefined {
  // A ward without a known middle is infinitely far away, so it loses to every ward that has one.
  const far = ({ name }: PlacedWard) => {
    const middle = WARD_CENTRES[name];
    return middle ? roadMetres(at, middle) : Number.POSITIVE_INFINITY;
  };
  // Sorting works in place, so it runs on a copy to keep the caller's order. An empty list gives
  // undefined.
  return [...wards].sort((one, other) => far(one) - far(other))[0];
}

/** Every ward of a city as a delivery area. */
export function wardZonesOf(world: World, cityId: string): WardZone[] {
  const wards = world.places.wardsIn(cityId);
  const riders = fleetIn(world).filter(({ city }) => city === cityId);
  return wards.map((ward): WardZone => {
    // The comparison is by object identity, which works because wardNear picks from this same
    // array. Each rider with a position therefore counts in one ward only, and a rider without one
    // counts in none.
    const based = riders.filter(({ at }) => at && wardNear(at, wards) === ward);
    // There is no stored fee to look up: a ward has one unless it is listed in WITHOUT_FEE or its
    // name has no entry in WARD_CENTRES.
    const hasFee = !WITHOUT_FEE.includes(ward.name) && ward.name in WARD_CENTRES;
    // Each pair holds a condition and its text; the answer keeps the texts whose condition is
    // true, in this order.
    const gaps: [missing: boolean, text: string][] = [
      [!ward.boundary, 'No boundary is drawn'],
      [based.length === 0, 'No delivery partner is based here'],
      [!hasFee, 'No ward fee is set'],
    ];
    return {
      ward_id: ward.id,
      name: ward.name,
      gaps: gaps.flatMap(([missing, text]) => (missing ? [text] : [])),
      merchants_active: merchantsIn(cityId).filter((one) => one.ward === ward.name).length,
      riders_active: based.length,
      riders_online: based.filter(({ isOnShift }) => isOnShift).length,
      ward_fee_configured: hasFee,
      location_submissions_pending: world.fieldMapping.places.filter(
        ({ wardId, review_status }) => wardId === ward.id && review_status === 'SUBMITTED',
      ).length,
      boundary_version: ward.boundaryVersion,
      boundary_updated_at: ward.drawnAt,
      boundary: ward.boundary,
      restrictions: world.places.restrictionsIn(cityId, ward.id),
    };
  });
}

/** Counts how often a line to the east crosses the boundary. */
const isInside = ({ lat, lng }: MapPosition, boundary: Boundary): boolean =>
  boundary.filter(([fromLat, fromLng], index) => {
    // The last point joins back to the first: in a triangle, index 2 leads to index 0. The
    // boundary therefore need not repeat its starting point.
    const [toLat, toLng] = boundary[(index + 1) % boundary.length] ?? [fromLat, fromLng];
    // Both ends lie on the same side of the point's latitude, so the line cannot cross this edge.
    // This also drops edges of constant latitude, which would make the division below divide by
    // zero.
    if (fromLat > lat === toLat > lat) return false;
    // Finds the longitude where the edge meets the point's latitude, and counts it if that lies
    // further east. For an edge from (0, 4) to (2, 6) and a point at (1, 3) it is 4 + 1 * 2 / 2 =
    // 5, so the edge counts. An odd total means the point is inside.
    return lng < fromLng + ((lat - fromLat) * (toLng - fromLng)) / (toLat - fromLat);
  }).length %
    2 ===
  1;

/**
 * Compares a proposed boundary with the ward each merchant is registered in, and stores nothing.
 * An empty boundary contains no point, so all of the ward's own merchants are then listed as
 * outside.
 */
function impactOf(boundary: Boundary, ward: PlacedWard, person: Person): BoundaryImpact {
  const merchants = merchantsIn(ward.cityId);
  const own = merchants.filter((one) => one.ward === ward.name);
  const named = ({ name }: { name: string }) => ({ name });
  return {
    merchants_in_ward_inside: own.filter(({ at }) => isInside(at, boundary)).length,
    merchants_in_ward_outside: own.filter(({ at }) => !isInside(at, boundary)).map(named),
    merchants_of_other_wards_inside: merchants
      .filter((one) => !own.includes(one) && isInside(one.at, boundary))
      .map(named),
    merchants_in_ward_without_coordinates: 0,
    truncated: false,
    other_wards_limited: person.profile.scope?.wardOnly === true,
  };
}

const hasCountryAuthority = ({ profile: { admin, title } }: Person) =>
  admin || title === 'CEO' || title === 'COUNTRY_CEO';

/**
 * The longest a restriction may last: 2160 hours are 90 days.
 */
const MOST_HOURS = 2160;

/** Where deliveries are made in each city, and what keeps them out for a while. */
export const wardZones: Area = (app, world) => {
  const { places } = world;
  /** By city, with when the open request's restriction would end. */
  const requests = new Map<string, { trail: SecondConfirmations; endsAt: string }>();

  // Creates the entry on first use, so even reading a city's report leaves an empty trail in the
  // map. Later calls must get the same object, because askToRestrict changes it in place.
  const requestFor = (cityId: string) => {
    const request = requests.get(cityId) ?? { trail: new SecondConfirmations(), endsAt: '' };
    requests.set(cityId, request);
    return request;
  };
  // The work area is checked before the city is looked up, so a person outside it gets a 403
  // whichever id they send.
  const cityFor = (person: Person, cityId: string) => {
    const mayWork = person.profile.modules?.includes('GEOGRAPHY') && inAreaOf(person)({ cityId });
    return mayWork ? places.city(cityId) : refuse(403, 'This city is not in your work area.');
  };
  // The ward has to be found first, since only it tells which city the person must have in their
  // area.
  const wardFor = (person: Person, wardId: string) => {
    const ward = places.ward(wardId);
    cityFor(person, ward.cityId);
    return ward;
  };

  const askToRestrict = (person: Person, cityId: string, reason: string, endsAt: string) => {
    const request = requestFor(cityId);
    request.trail.ask(person, {
      kind: 'CITY_RESTRICTION',
      reason,
      details: { until: kampalaTime(endsAt) },
    });
    // Set only after the trail has accepted the request: if ask throws, the earlier end stays. The
    // trail holds the end as text for the reader, while this raw value is what approval uses
    // later.
    request.endsAt = endsAt;
    return { pending_country_approval: true };
  };

  app.get('/operations/geography/cities/:id/zones', (c) => {
    const { city_id, name } = cityFor(c.var.person, c.req.param('id'));
    return c.json<CityZoneReport>({
      city: { name },
      zones: wardZonesOf(world, city_id),
      city_restrictions: places.restrictionsIn(city_id),
      city_restriction_request: requestFor(city_id).trail.trail(),
      can_restrict_city: hasCountryAuthority(c.var.person) === true,
      unavailable: ['Delivery times by ward'],
    });
  });

  app.post('/operations/geography/wards/:id/boundary/preview', async (c) => {
    const ward = wardFor(c.var.person, c.req.param('id'));
    const { boundary = [] } = await bodyOf<{ boundary: Boundary }>(c);
    return c.json(impactOf(boundary, ward, c.var.person));
  });
  app.put('/operations/geography/wards/:id/boundary', async (c) => {
    const ward = wardFor(c.var.person, c.req.param('id'));
    const { boundary = [], expectedVersion, ...sent } = await bodyOf<BoundaryChange>(c);
    demandReason(sent.reason);
    // Stops one person from overwriting another. If two open version 3 and the first saves, the
    // ward is at version 4, and the second, still sending 3, is refused.
    if (expectedVersion !== ward.boundaryVersion) {
      return refuse(409, 'This boundary has changed. Close it and open it again.');
    }
    if (boundary.length < 3) return refuse(400, 'An area has three points or more.');
    // Changes the ward object itself, so this relies on places.ward handing out the stored one.
    // The version rises together with the boundary, or the check above would miss this change.
    Object.assign(ward, {
      boundary,
      boundaryVersion: ward.boundaryVersion + 1,
      drawnAt: timeAgo(0),
    });
    return c.json({});
  });

  app.post('/operations/geography/restrictions', async (c) => {
    const { person } = c.var;
    const sent = await bodyOf<{
      wardId: string;
      cityId: string;
      reason: string;
      endsAt: string;
    }>(c);
    const { wardId, endsAt = '' } = sent;
    const reason = demandReason(sent.reason);
    const hours = (Date.parse(endsAt) - Date.now()) / 3_600_000;
    // Written as a negated condition because a missing or unreadable date gives NaN, for which
    // both comparisons are false, and so it is refused too. An end 24 hours ahead passes; one in
    // the past or 2161 hours ahead does not.
    if (!(hours > 0 && hours <= MOST_HOURS)) return refuse(400, 'This end is not possible.');
    // With a ward given, its own city is used and the cityId in the body is ignored.
    const cityId = wardId ? wardFor(person, wardId).cityId : (sent.cityId ?? '');
    cityFor(person, cityId);
    // Only a restriction of the whole city needs country authority. Without it nothing is
    // restricted yet, and the answer says that approval is pending.
    if (!wardId && !hasCountryAuthority(person)) {
      return c.json(askToRestrict(person, cityId, reason, endsAt));
    }
    places.restrict(cityId, wardId, reason, endsAt);
    return c.json({});
  });
  app.post('/operations/geography/restrictions/:id/cancel', async (c) => {
    const { expectedVersion, ...sent } = await bodyOf<{ reason: string; expectedVersion: number }>(
      c,
    );
    demandReason(sent.reason);
    const restriction = places.restrictions.find(
      ({ restriction_id }) => restriction_id === c.req.param('id'),
    );
    // An unknown id and an outdated version get the same answer.
    if (!restriction || restriction.version !== expectedVersion) {
      return refuse(409, 'This restriction has changed. Look at it again.');
    }
    cityFor(c.var.person, restriction.cityId);
    // Cancelling moves the end to now and keeps the entry. The higher version makes a repeated
    // cancel with the old number fail.
    Object.assign(restriction, { ends_at: timeAgo(0), version: restriction.version + 1 });
    return c.json({});
  });

  app.post('/operations/geography/cities/:id/restriction-request/approve', async (c) => {
    const { city_id } = cityFor(c.var.person, c.req.param('id'));
    // The result is not returned, so the refusal must throw to keep the approval below from
    // running.
    if (!hasCountryAuthority(c.var.person)) refuse(403, 'The Country CEO decides this.');
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    const { trail, endsAt } = requestFor(city_id);
    // Confirming comes before restricting, so if it throws, no restriction is made.
    const request = trail.confirm(c.var.person, expectedApprovalId);
    // No ward is passed, which makes the restriction cover the whole city. Its end comes from the
    // map, its reason from the confirmed request.
    places.restrict(city_id, undefined, request.reason, endsAt);
    return c.json(request);
  });
  app.post('/operations/geography/cities/:id/restriction-request/reject', async (c) => {
    const { city_id } = cityFor(c.var.person, c.req.param('id'));
    const { note, expectedApprovalId } = await bodyOf<{
      note: string;
      expectedApprovalId: string;
    }>(c);
    return c.json(requestFor(city_id).trail.reject(c.var.person, note, expectedApprovalId));
  });

  // timeAgo counts minutes back, so a negative number lies ahead: 9 hours become -540.
  const inHours = (hours: number) => timeAgo(-60 * hours);
  places.restrict('kampala', 'kampala-kisenyi', 'The main road is flooded', inHours(9));
  // Goes through the same path as a real request, so Gulu starts with one waiting for a decision.
  askToRestrict(
    world.people['access-notice'],
    'gulu',
    'Unrest around the market since this morning',
    inHours(24),
  );
};
