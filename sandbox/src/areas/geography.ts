import type { City, Country } from '../../../operations-app/api/geography';
import type { Area } from '../area';
import { CITIES, COUNTRY } from '../data/places';

/** The countries and cities where the marketplace works. */
export const geography: Area = (app) => {
  app.get('/operations/countries', (c) =>
    c.json([{ country_id: COUNTRY.id, name: COUNTRY.name }] satisfies Country[]),
  );

  app.get('/operations/cities', (c) => {
    const countryId = c.req.query('countryId') ?? COUNTRY.id;
    const cities: City[] = Object.entries(CITIES).map(([id, { name }]) => ({ city_id: id, name }));
    return c.json(countryId === COUNTRY.id ? cities : []);
  });
};
