/*
 * Answers three read-only routes from constant place data: the single country, its cities and the
 * wards of one city, each mapped to the field names of the API types.
 */
import type { City, Country, Ward } from '../../../operations-app/api/geography';
import type { Area } from '../area';
import { CITIES, type CityId, COUNTRY, wardsOf } from '../data/places';
import { refuse } from '../refusal';

/** The countries and cities where the marketplace works. */
export const geography: Area = (app) => {
  app.get('/operations/countries', (c) =>
    c.json([{ country_id: COUNTRY.id, name: COUNTRY.name }] satisfies Country[]),
  );

  app.get('/operations/cities', (c) => {
    // A missing countryId means the one known country; another id gives an empty list, not an
    // error.
    const countryId = c.req.query('countryId') ?? COUNTRY.id;
    const cities: City[] = Object.entries(CITIES).map(([id, { name }]) => ({ city_id: id, name }));
    return c.json(countryId === COUNTRY.id ? cities : []);
  });

  app.get('/operations/cities/:id/wards', (c) => {
    const cityId = c.req.param('id');
    // Inherited keys such as toString do not count as cities, so the cast below holds.
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, 'This city does not exist.');
    return c.json<Ward[]>(wardsOf(cityId as CityId).map(({ id, name }) => ({ ward_id: id, name })));
  });
};
