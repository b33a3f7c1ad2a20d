/*
 * Lists, adds and activates countries, cities and wards, and sums up each city for an overview.
 * Every write first passes demandReach, then reads the body and changes the places object of the
 * world, which the lists and the overview read again on the next request. Opening a city also
 * depends on blockersOf, so a critical check that is not ready stops it. The overview takes its
 * ward figures from wardZonesOf, the same function that feeds the zone report of a city.
 */
import type {
  ActivationStatus,
  CityGeoSummary,
  GeographyOverview,
  NewCountry,
  Ward,
} from '../../../../operations-app/api/geography/geography';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';
import { blockersOf } from './cityReadiness';
import { wardZonesOf } from './wardZones';

interface Activation {
  status: ActivationStatus;
  expectedVersion: number;
}

/**
 * Asks for both the GEOGRAPHY module and one of the given levels; a person without a scope matches
 * no level. Callers ignore the result, so the refusal has to throw to stop them.
 */
function demandReach({ profile: { scope, modules = [] } }: Person, levels: readonly string[]) {
  if (!modules.includes('GEOGRAPHY') || !levels.includes(scope?.level ?? '')) {
    refuse(403, 'Your work area does not reach this far.');
  }
}
const PLATFORM = ['PLATFORM'];
/**
 * Levels are compared by exact name, not by rank, so a higher level must be listed too.
 */
const COUNTRY_AND_ABOVE = ['PLATFORM', 'COUNTRY'];

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** The countries, cities and wards where the marketplace works. */
export const geography: Area = (app, world) => {
  const { places, stations } = world;

  app.get('/operations/countries', (c) => c.json(places.countries));
  app.post('/operations/countries', async (c) => {
    demandReach(c.var.person, PLATFORM);
    const { name = '', currency = '', timezone = '' } = await bodyOf<NewCountry>(c);
    // The currency must be exactly three capital letters: UGX passes, ugx and UGXX do not.
    if (!/^[A-Z]{3}$/.test(currency) || !timezone) {
      return refuse(400, 'Give the currency and the time zone.');
    }
    places.addCountry({ name, currency, timezone });
    return c.json({});
  });
  app.post('/operations/countries/:id/activation', async (c) => {
    demandReach(c.var.person, COUNTRY_AND_ABOVE);
    const { status, expectedVersion } = await bodyOf<Activation>(c);
    const country = places.countries.find(({ country_id }) => country_id === c.req.param('id'));
    if (!country) return refuse(404, 'This country does not exist.');
    // The version the caller saw goes along with the new status; nothing in this handler compares
    // it.
    places.activate(country, status, expectedVersion);
    return c.json({});
  });

  app.get('/operations/cities', (c) => {
    // Without a countryId the cities of all countries are returned.
    const countryId = c.req.query('countryId');
    return c.json(places.cities.filter(({ country_id }) => !countryId || country_id === countryId));
  });
  app.post('/operations/cities', async (c) => {
    demandReach(c.var.person, COUNTRY_AND_ABOVE);
    const { countryId = '', name = '' } = await bodyOf<{ countryId: string; name: string }>(c);
    places.addCity(countryId, name);
    return c.json({});
  });
  app.post('/operations/cities/:id/activation', async (c) => {
    demandReach(c.var.person, COUNTRY_AND_ABOVE);
    const { status, expectedVersion } = await bodyOf<Activation>(c);
    const city = places.city(c.req.param('id'));
    // Only these two statuses run the readiness checks. A change to another status goes through
    // even while blockers remain, so a city can still be taken back.
    const opens = status === 'READY_FOR_ACTIVATION' || status === 'ACTIVE';
    const blockers = opens ? blockersOf(world, city.city_id) : [];
    // The refusal names the labels of all blockers at once, for example "Ward boundaries, Support
    // hours".
    if (blockers.length) {
      return refuse(
        409,
        `${city.name} is not ready: ${blockers.map(({ label }) => label).join(', ')}.`,
      );
    }
    places.activate(city, status, expectedVersion);
    return c.json({});
  });

  app.get('/operations/cities/:id/wards', (c) => {
    const { city_id } = places.city(c.req.param('id'));
    return c.json<Ward[]>(places.wardsIn(city_id).map(({ id, name }) => ({ ward_id: id, name })));
  });
  app.post('/operations/cities/:id/wards', async (c) => {
    demandReach(c.var.person, COUNTRY_AND_ABOVE);
    const { name = '' } = await bodyOf<{ name: string }>(c);
    places.addWard(places.city(c.req.param('id')).city_id, name);
    return c.json({});
  });

  // Adds up the ward rows of one city, so a change in wardZonesOf changes these figures too.
  const summaryOf = (cityId: string, name: string): CityGeoSummary => {
    const zones = wardZonesOf(world, cityId);
    // A ward counts as drawn by its version number, so version 0 means that no boundary was saved
    // yet.
    const drawn = zones.filter(({ boundary_version }) => boundary_version).length;
    const merchants = sum(zones.map(({ merchants_active }) => merchants_active));
    const points = stations.points.filter(
      ({ city, status }) => city === cityId && status === 'ACTIVE',
    );
    // Coverage is a rounded percentage: 3 drawn wards of 7 give 42.86, shown as 43. A city without
    // wards gets null, which avoids dividing by zero. Mind the two similar names near the end:
    // pudos_active counts points of type PUDO_STATION, pudo_active those of type PUDO.
    return {
      city_id: cityId,
      name,
      zones: zones.length,
      zones_with_boundary: drawn,
      coverage_pct: zones.length ? Math.round((100 * drawn) / zones.length) : null,
      restrictions_active:
        places.restrictionsIn(cityId).length +
        sum(zones.map(({ restrictions }) => restrictions.length)),
      merchants_active: merchants,
      merchants_mapped: merchants,
      riders_active: sum(zones.map(({ riders_active }) => riders_active)),
      riders_online: sum(zones.map(({ riders_online }) => riders_online)),
      pudos_active: points.filter(({ type }) => type === 'PUDO_STATION').length,
      pudo_active: points.filter(({ type }) => type === 'PUDO').length,
      location_submissions_pending: sum(
        zones.map(({ location_submissions_pending }) => location_submissions_pending),
      ),
    };
  };

  app.get('/operations/geography/overview', (c) => {
    const { person } = c.var;
    const { scope } = person.profile;
    const reached = places.cities.filter(({ city_id }) => inAreaOf(person)({ cityId: city_id }));
    // Someone at country level may configure just their own country. The answer below gives
    // platform level every country, and other levels get an empty list.
    const configured = scope?.level === 'COUNTRY' ? [scope.countryId ?? ''] : [];
    // A person limited to wards gets the bare city names in ward_cities and no figures; for
    // everyone else cities is filled and ward_cities stays empty.
    return c.json<GeographyOverview>({
      cities: scope?.wardOnly ? [] : reached.map(({ city_id, name }) => summaryOf(city_id, name)),
      ward_cities: scope?.wardOnly ? reached.map(({ city_id, name }) => ({ city_id, name })) : [],
      notes: ['Delivery partners are counted in the ward where they were last seen.'],
      coverage_definition: 'Coverage is the share of wards that have a drawn boundary.',
      configuration_country_ids:
        scope?.level === 'PLATFORM'
          ? places.countries.map(({ country_id }) => country_id)
          : configured,
    });
  });
};
