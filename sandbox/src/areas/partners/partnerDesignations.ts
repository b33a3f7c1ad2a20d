/*
 * Reads and changes what work delivery partners and transfer points may be offered between cities.
 * Riders' routes live in the shared intercity routes, whose partner lists are rewritten, while
 * scopes, capacity confirmations and transfer point designations are kept in collections created
 * when the area is set up. Every handler first resolves the id through riderIn or pudoIn, which
 * check the module and the area, and the changes to routes are checked for a reason and for
 * supported pairs before anything is written. A rider's change takes effect in the handler itself;
 * a transfer point's is handed to cityChanges.
 */
import type { CityPair } from '../../../../operations-app/api/intercity/intercityRoutes';
import type {
  PudoDesignation,
  PudoDesignationChange,
  RiderServiceScope,
  RiderServiceScopeChange,
} from '../../../../operations-app/api/partners/partners';
import { type Area, bodyOf } from '../../area';
import { COLLECTION_POINTS, type CollectionPointId } from '../../data/collectionPoints';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { CITIES, type CityId } from '../../data/places';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';

/** Kilograms and litres by vehicle. */
const CAPACITY = { MOTORCYCLE: [40, 90], TRICYCLE: [250, 700], VAN: [900, 4200] } as const;
/**
 * Both capacities read null for these riders and capacityVerified stays false, even after a
 * confirmation.
 */
const NOT_RECORDED: DeliveryPartnerId[] = ['rider-7'];
/**
 * These riders read as unverified until capacity-verify adds them to the confirmed set.
 */
const NOT_CONFIRMED: DeliveryPartnerId[] = ['rider-4', 'rider-5', 'rider-12'];

const REQUESTS: Partial<Record<CollectionPointId, PudoDesignation['request']>> = {
  'pudo-210': { scope: 'BOTH', note: 'We have a second store room now' },
};

/** What work delivery partners and transfer points are offered. */
export const partnerDesignations: Area = (app, { intercityRoutes: routes, cityChanges }) => {
  // An entry here overrides the scope that is otherwise derived from the rider's routes.
  const scopes = new Map<string, RiderServiceScope['serviceScope']>();
  const confirmed = new Set<string>();
  const pudos = new Map<string, Pick<PudoDesignation, 'scope' | 'routes'>>();
  // Holds the transfer points whose request has been dealt with, so that it is no longer shown.
  const answered = new Set<string>();

  const named = ({ originCityId, destinationCityId }: CityPair) => ({
    originCityId,
    destinationCityId,
    originCityName: CITIES[originCityId as CityId].name,
    destinationCityName: CITIES[destinationCityId as CityId].name,
  });
  const pairOf = ({ origin, destination }: (typeof routes)[number]) =>
    named({ originCityId: origin, destinationCityId: destination });
  // Direction counts: a pair from one city to another does not match the route back.
  const isAmong = (pairs: readonly CityPair[]) => (route: (typeof routes)[number]) =>
    pairs.some(
      (one) => one.originCityId === route.origin && one.destinationCityId === route.destination,
    );
  // Checks the whole list before the caller writes, so one unsupported pair stops the change with
  // nothing half done. An empty list passes.
  const demandSupported = (pairs: readonly CityPair[]) => {
    for (const pair of pairs) {
      if (!routes.some(isAmong([pair]))) refuse(409, 'Vemora does not support this route.');
    }
  };

  const riderIn = (person: Person, id: string) => {
    moduleHoldersOnly(person, 'DELIVERY_PARTNERS');
    // Object.hasOwn accepts just the record's own keys; a plain lookup would also find inherited
    // names such as "toString".
    const known = Object.hasOwn(DELIVERY_PARTNERS, id) ? (id as DeliveryPartnerId) : undefined;
    // An unknown id and a rider outside the person's area get the same 404.
    return known && inAreaOf(person)({ cityId: DELIVERY_PARTNERS[known].city })
      ? known
      : refuse(404, 'This Delivery Partner does not exist.');
  };

  app.get('/operations/partners/riders/:id/service-scope', (c) => {
    const id = riderIn(c.var.person, c.req.param('id'));
    const [kg, litres] = CAPACITY[DELIVERY_PARTNERS[id].vehicle];
    const own = routes.filter(({ partners }) => partners.includes(id));
    const recorded = !NOT_RECORDED.includes(id);
    return c.json<RiderServiceScope>({
      serviceScope: scopes.get(id) ?? (own.length ? 'INTERCITY' : 'INTRACITY'),
      routes: own.map(pairOf),
      capacityKg: recorded ? kg : null,
      capacityL: recorded ? litres : null,
      capacityVerified: recorded && (confirmed.has(id) || !NOT_CONFIRMED.includes(id)),
    });
  });

  app.put('/operations/partners/riders/:id/service-scope', async (c) => {
    const id = riderIn(c.var.person, c.req.param('id'));
    const sent = await bodyOf<RiderServiceScopeChange>(c);
    demandReason(sent.reason);
    const { serviceScope = 'INTRACITY', routes: pairs = [] } = sent;
    demandSupported(pairs);
    scopes.set(id, serviceScope);
    // The sent pairs replace the rider's routes in full: a route left out loses the rider, and an
    // empty list removes them from all routes. Taking the id out before adding it back keeps it
    // from appearing twice, so [a, id, b] becomes [a, b, id].
    for (const route of routes) {
      const others = route.partners.filter((one) => one !== id);
      route.partners = isAmong(pairs)(route) ? [...others, id] : others;
    }
    return c.json({});
  });

  app.post('/operations/partners/riders/:id/capacity-verify', async (c) => {
    const id = riderIn(c.var.person, c.req.param('id'));
    demandReason((await bodyOf<{ reason: string }>(c)).reason);
    confirmed.add(id);
    return c.json({});
  });

  const pudoIn = (person: Person, id: string) => {
    moduleHoldersOnly(person, 'PUDO_PARTNERS');
    const point = Object.hasOwn(COLLECTION_POINTS, id)
      ? COLLECTION_POINTS[id as CollectionPointId]
      : undefined;
    // The type is checked as well as the area, so a collection point of another type is answered
    // as if it did not exist.
    return point?.type === 'PUDO' && inAreaOf(person)({ cityId: point.city })
      ? { id: id as CollectionPointId, city: point.city }
      : refuse(404, 'This transfer point does not exist.');
  };
  // Until a designation is saved, the point counts as INTERCITY with the first two routes that
  // start or end in its city.
  const designationOf = ({ id, city }: { id: string; city: CityId }) =>
    pudos.get(id) ?? {
      scope: 'INTERCITY' as const,
      routes: routes
        .filter(({ origin, destination }) => [origin, destination].includes(city))
        .slice(0, 2)
        .map(pairOf),
    };

  app.get('/operations/partners/nodes/PUDO/:id/intercity', (c) => {
    const pudo = pudoIn(c.var.person, c.req.param('id'));
    // An answered request is sent as null. A point that never had one gives undefined, which
    // leaves the key out of the JSON.
    return c.json<PudoDesignation>({
      ...designationOf(pudo),
      cityId: pudo.city,
      request: answered.has(pudo.id) ? null : REQUESTS[pudo.id],
    });
  });

  app.put('/operations/partners/nodes/PUDO/:id/intercity', async (c) => {
    const pudo = pudoIn(c.var.person, c.req.param('id'));
    const sent = await bodyOf<PudoDesignationChange>(c);
    demandReason(sent.reason);
    const { scope = 'INTRACITY', routes: pairs = [] } = sent;
    demandSupported(pairs);
    return c.json(
      cityChanges.save(c.var.person, {
        module: 'PUDO_DESIGNATION',
        action: 'SET_DESIGNATION',
        cityId: pudo.city,
        payload: sent,
        // Both are passed as functions, so save can read the current designation and decide when
        // to apply the new one. The stored designation and the open request stay unchanged until
        // apply runs, which updates the two together.
        now: () => designationOf(pudo),
        apply: () => {
          pudos.set(pudo.id, { scope, routes: pairs.map(named) });
          answered.add(pudo.id);
        },
      }),
    );
  });
};
