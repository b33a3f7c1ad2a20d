/*
 * Works out whether a city may open, from the state of the world at the moment of the request.
 * checksOf builds the checks, readinessOf gives each one a state and gathers the critical ones
 * that are not ready, and the routes and blockersOf answer from that result. Confirmations are
 * shared through places.reviews, under a key made of city id, a space and the item key.
 * Registering the area stores the first of them, and the review route adds more.
 */
import type {
  CityReadiness,
  ReadinessItem,
} from '../../../../operations-app/api/geography/geography';
import { timeAgo } from '../../ago';
import type { Area } from '../../area';
import { NOT_OPEN } from '../../data/places';
import { refuse } from '../../refusal';
import type { World } from '../../world/world';

/**
 * The state and reviewable fields are left out because readinessOf derives them from the two flags
 * here, and it strips isSet and needsReview from the answer.
 */
type Check = Omit<ReadinessItem, 'state' | 'reviewable'> & {
  /** Nothing of it is missing. */
  isSet: boolean;
  /** Each city's own staff must confirm it. */
  needsReview?: boolean;
};

/** The same in every answer: a change of these asks for another confirmation. */
const PAYMENTS_SET_AT = timeAgo(60 * 24 * 90);
const HOURS_SET_AT = timeAgo(60 * 24 * 6);

function checksOf({ places, deliveryPrices, stations }: World, cityId: string): Check[] {
  const wards = places.wardsIn(cityId);
  // The check below also asks for at least one ward, since 0 drawn of 0 would otherwise count as
  // complete.
  const drawn = wards.filter(({ boundary }) => boundary).length;
  return [
    {
      key: 'payments',
      label: 'Mobile money payments',
      scope: 'SHARED',
      critical: true,
      explanation: 'MTN and Airtel payments are set up for the whole platform.',
      lastChange: { at: PAYMENTS_SET_AT },
      isSet: true,
    },
    {
      key: 'ward-boundaries',
      label: 'Ward boundaries',
      scope: 'CITY',
      critical: true,
      explanation: `${drawn} of ${wards.length} wards have a drawn boundary. All of them need one.`,
      setup: { screen: 'Geography', tab: 'zones' },
      isSet: wards.length > 0 && drawn === wards.length,
    },
    {
      key: 'support-hours',
      label: 'Support hours',
      scope: 'CITY',
      critical: true,
      explanation: 'Support answers from 7:00 to 21:00. Check that this suits the city.',
      lastChange: { at: HOURS_SET_AT, by: 'Joseph Okello' },
      setup: { screen: 'Policy' },
      isSet: true,
      needsReview: true,
    },
    {
      key: 'delivery-rates',
      label: 'Own delivery rates',
      scope: 'CITY',
      critical: false,
      explanation: "Without rates of its own the city's deliveries cost what the country has set.",
      setup: { screen: 'Policy', tab: 'delivery-rates' },
      isSet: deliveryPrices.rates.some(({ city_id }) => city_id === cityId),
    },
    {
      key: 'pudo-stations',
      label: 'PUDO stations',
      scope: 'CITY',
      critical: false,
      explanation: 'Customers can collect their parcels at a PUDO station.',
      setup: { screen: 'Partners' },
      isSet: stations.collecting().some(({ city }) => city === cityId),
    },
  ];
}

const readinessOf = (world: World, cityId: string): CityReadiness => {
  const items = checksOf(world, cityId).map(
    ({ isSet, needsReview = false, ...item }): ReadinessItem => {
      const review = world.places.reviews.get(`${cityId} ${item.key}`);
      const confirmed = !needsReview || review;
      // isSet is looked at first, so a confirmation cannot make a missing item ready. Support
      // hours are set, so without a stored review they are NEEDS_REVIEW, and with one they are
      // READY.
      return {
        ...item,
        review,
        reviewable: needsReview,
        state: !isSet ? 'MISSING' : confirmed ? 'READY' : 'NEEDS_REVIEW',
      };
    },
  );
  // Optional items such as PUDO stations may be missing without keeping the city closed.
  const blockers = items.filter(({ critical, state }) => critical && state !== 'READY');
  return {
    city: { name: world.places.city(cityId).name },
    ready: !blockers.length,
    blockers,
    items,
  };
};

/** What still keeps a city from opening. */
export const blockersOf = (world: World, cityId: string) =>
  readinessOf(world, cityId).items.filter(({ critical, state }) => critical && state !== 'READY');

/** The launch checks of every city. */
export const cityReadiness: Area = (app, world) => {
  const { places } = world;
  for (const { city_id } of places.cities) {
    // Cities in NOT_OPEN start without this confirmation, so their support hours hold them back
    // until someone confirms them.
    if (NOT_OPEN.some((id) => id === city_id)) continue;
    places.reviews.set(`${city_id} support-hours`, {
      at: timeAgo(60 * 24 * 5),
      by: 'Grace Namuli',
    });
  }

  app.get('/operations/cities/:id/readiness', (c) =>
    c.json(readinessOf(world, places.city(c.req.param('id')).city_id)),
  );
  app.post('/operations/cities/:id/readiness/:key/review', (c) => {
    const { id, key } = c.req.param();
    const item = readinessOf(world, places.city(id).city_id).items.find((one) => one.key === key);
    // This also covers an unknown key and an item that is already confirmed, so a second
    // confirmation does not replace the first.
    if (item?.state !== 'NEEDS_REVIEW') return refuse(409, 'There is nothing to confirm now.');
    // The key must have the form that readinessOf looks up, or the item would stay unconfirmed in
    // the answer below.
    places.reviews.set(`${id} ${key}`, { at: timeAgo(0), by: c.var.person.name });
    return c.json(readinessOf(world, id));
  });
};
