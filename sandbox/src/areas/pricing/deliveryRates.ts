/*
 * Lists, sets and ends what the legs of deliveries cost, shows which needed rates a city lacks,
 * and grants the roles that allow changes. Rates live in the shared deliveryPrices, roles in a
 * record kept here. A change to a city's rate goes to cityChanges with a function that applies it,
 * while one for the whole country is applied at once. The general paths check the roles; those
 * under city-pricing take the city from pricedCityOf instead. Setup ends by saving one change for
 * Kampala.
 */
import type { DeliveryOpsGrant } from '../../../../operations-app/api/pricing/deliveryOpsRoles';
import type {
  DeliveryOpsRole,
  DeliveryRates,
  NewDeliveryRate,
  RateCoverageCity,
} from '../../../../operations-app/api/pricing/deliveryRates';
import { type Area, bodyOf } from '../../area';
import { AT_NIGHT, NEEDED_RATES, type RateRecord } from '../../data/deliveryPrices';
import { CITIES, COUNTRY } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { pricedCityOf } from './pricedCityOf';

const NATIONAL_MANAGER = 'NATIONAL_DELIVERY_OPERATIONS_MANAGER';
const CITY_MANAGER = 'CITY_DELIVERY_OPERATIONS_MANAGER';

/**
 * Minutes since midnight: '20:00' gives 1200 and '06:30' gives 390. No time gives null, which
 * feesOf replaces with the usual night hours, whereas '00:00' gives 0 and is kept.
 */
const minuteOf = (time?: string): number | null => {
  if (!time) return null;
  const [hours, minutes] = time.split(':').map(Number);
  return (hours ?? 0) * 60 + (minutes ?? 0);
};

/**
 * Amounts are kept as text with two decimals: '7.5' becomes '7.50' and a missing one '0.00'.
 */
const money = (text = '0'): string => Number(text).toFixed(2);

/** The legs to or from a door: at night they cost more, unless the rate says otherwise. */
const DOOR_LEGS = [
  'MERCHANT_TO_CUSTOMER',
  'MERCHANT_TO_PUDO',
  'PUDO_TO_CUSTOMER',
  'C2C_SELLER_TO_CUSTOMER',
];

/**
 * Turns what was sent into the price fields of a rate. Legs ending in _COMMISSION get a percentage
 * and nothing else, all others get fees.
 */
function feesOf(sent: Partial<NewDeliveryRate>): Partial<RateRecord> {
  if (sent.legKind?.endsWith('_COMMISSION')) {
    // An empty text would count as 0 and pass as a free commission, so it is made NaN. NaN fails
    // both comparisons, which is why the test is written as a negated range. A sent '0' still
    // passes.
    const share = Number(sent.percentage || Number.NaN);
    if (!(share >= 0 && share <= 100)) refuse(400, 'Give a percentage from 0 to 100.');
    return { value_percentage: money(sent.percentage) };
  }
  if (!sent.distanceRate) refuse(400, 'Give the rate for the distance, 0 if there is none.');
  // The unit decides how the fee preview multiplies: a motorcycle rate of 7.5 is charged for each
  // 0.01 km, which makes 750 for a full kilometre.
  const byKm = sent.vehicleType === 'MOTORCYCLE' ? 'PER_0.01_KM' : 'PER_KM';
  // A distance rate of '0' is stored with pricing NONE. Without included kilometres the field is
  // null, and the fee preview then uses its own default. Legs that do not touch a door get no
  // night fields at all.
  return {
    base_fee: money(sent.baseFee),
    distance_rate: money(sent.distanceRate),
    distance_pricing: Number(sent.distanceRate) ? byKm : 'NONE',
    included_km: sent.includedKm ? money(sent.includedKm) : null,
    ...(DOOR_LEGS.includes(sent.legKind ?? '') && {
      night_charge: sent.nightCharge ? money(sent.nightCharge) : AT_NIGHT.night_charge,
      night_start_minute: minuteOf(sent.nightStart) ?? AT_NIGHT.night_start_minute,
      night_end_minute: minuteOf(sent.nightEnd) ?? AT_NIGHT.night_end_minute,
    }),
  };
}

/** What the legs of deliveries cost, and who may say so. */
export const deliveryRates: Area = (app, { cityChanges, deliveryPrices: prices, people }) => {
  // Roles by person id. The grant route adds to this record, and a new role counts from the
  // holder's next request.
  const roles: Record<string, DeliveryOpsRole[]> = {
    'country-ceo': [{ role: NATIONAL_MANAGER, countryId: COUNTRY.id }],
    'city-manager': [{ role: CITY_MANAGER, cityId: 'kampala' }],
  };
  const rolesOf = ({ id }: Person) => roles[id] ?? [];

  // A national manager passes for any city, a city manager only for a city they hold. Without a
  // cityId only the national manager passes.
  const demandRole = (person: Person, cityId?: string | null) => {
    const may = rolesOf(person).some(
      (one) => one.role === NATIONAL_MANAGER || (cityId && one.cityId === cityId),
    );
    if (!may) refuse(403, 'Only a delivery operations manager of this area sets its rates.');
  };

  // Rates without a city_id are listed for every city, next to the city's own.
  const ratesIn = (person: Person, cityId?: string): DeliveryRates => ({
    rates: prices.rates.filter((rate) => !cityId || !rate.city_id || rate.city_id === cityId),
    myRoles: rolesOf(person),
  });

  // Reports, for the wanted city or for all, the needed pairs of leg and vehicle for which rateFor
  // finds no rate. A city with nothing missing is still listed, with an empty array.
  const coverageIn = (wanted?: string): RateCoverageCity[] =>
    Object.entries(CITIES)
      .filter(([cityId]) => !wanted || cityId === wanted)
      .map(([cityId, { name }]) => ({
        cityId,
        cityName: name,
        missing: NEEDED_RATES.filter(
          ({ legKind, vehicleType }) => !prices.rateFor(cityId, legKind, vehicleType),
        ),
      }));

  function save(person: Person, sent: Partial<NewDeliveryRate>) {
    const { scope = 'CITY', channel = 'B2C', cityId = '', countryId, legKind = '' } = sent;
    const ofCity = scope === 'CITY';
    if (ofCity && !Object.hasOwn(CITIES, cityId)) refuse(404, `There is no city "${cityId}".`);
    if (!ofCity && countryId !== COUNTRY.id) refuse(404, 'There is no such country.');
    // The whole rate is built, and its fees checked, before anything is applied or saved, so
    // refused input changes no price.
    const rate: RateRecord = {
      delivery_rate_id: '',
      scope,
      channel,
      ...(ofCity ? { city_id: cityId } : { country_id: countryId }),
      destination_city_id: sent.destinationCityId,
      leg_kind: legKind,
      // Inside a city, unless the leg can be either.
      route_kind: legKind === 'MERCHANT_TO_CUSTOMER' ? 'INTRA_CITY' : sent.routeKind,
      vehicle_type: sent.vehicleType ?? null,
      ...feesOf(sent),
    };
    const apply = () => prices.setRate(rate);
    // Country rates skip cityChanges and are in force when this returns.
    if (!ofCity) {
      apply();
      return { status: 'ACTIVE' };
    }
    // The payload holds the values as they were sent, whereas apply and now use the converted rate
    // from above.
    return cityChanges.save(person, {
      module: 'DELIVERY_RATES',
      action: 'SET_RATE',
      cityId,
      payload: sent,
      now: () => prices.rateBefore(rate),
      apply,
    });
  }

  // Finds a rate among the current ones. An id that never existed gets the same 409 as an ended
  // rate.
  const inForce = (id: string) => {
    const rate = prices.rates.find(({ delivery_rate_id }) => delivery_rate_id === id);
    return rate ?? refuse(409, 'This rate has ended already.');
  };

  // Follows the same split as save: a rate without a city ends at once, a city's rate goes through
  // cityChanges.
  function end(person: Person, rate: RateRecord, reason = '') {
    demandReason(reason, 5);
    const id = rate.delivery_rate_id;
    const apply = () => prices.endRate(id);
    if (!rate.city_id) {
      apply();
      return { status: 'ENDED' };
    }
    return cityChanges.save(person, {
      module: 'DELIVERY_RATES',
      action: 'END_RATE',
      cityId: rate.city_id,
      payload: { delivery_rate_id: id, reason },
      // Looks the rate up again at each call, so it gives undefined once the rate is gone.
      now: () => prices.rates.find(({ delivery_rate_id }) => delivery_rate_id === id),
      apply,
    });
  }

  app.get('/operations/delivery-rates', (c) =>
    c.json(ratesIn(c.var.person, c.req.query('cityId'))),
  );
  app.get('/operations/delivery-rates/coverage', (c) => c.json(coverageIn(c.req.query('cityId'))));
  app.put('/operations/delivery-rates', async (c) => {
    const sent = await bodyOf<NewDeliveryRate>(c);
    demandRole(c.var.person, sent.cityId);
    return c.json(save(c.var.person, sent));
  });
  app.post('/operations/delivery-rates/:id/end', async (c) => {
    const rate = inForce(c.req.param('id'));
    demandRole(c.var.person, rate.city_id);
    return c.json(end(c.var.person, rate, (await bodyOf<{ reason: string }>(c)).reason));
  });

  app.get('/operations/city-pricing/delivery-rates', (c) =>
    c.json(ratesIn(c.var.person, pricedCityOf(c.var.person).cityId)),
  );
  app.get('/operations/city-pricing/delivery-rates/coverage', (c) =>
    c.json(coverageIn(pricedCityOf(c.var.person).cityId)),
  );
  app.put('/operations/city-pricing/delivery-rates', async (c) => {
    const { cityId } = pricedCityOf(c.var.person, 'to change');
    const sent = await bodyOf<NewDeliveryRate>(c);
    // The scope and city come last so that they replace those in the body; this path can set
    // neither a country rate nor one of another city.
    return c.json(save(c.var.person, { ...sent, scope: 'CITY', cityId }));
  });
  app.post('/operations/city-pricing/delivery-rates/:id/end', async (c) => {
    const { cityId } = pricedCityOf(c.var.person, 'to change');
    const rate = inForce(c.req.param('id'));
    // Country rates have no city_id, so they are refused here too.
    if (rate.city_id !== cityId) return refuse(403, 'This is no rate of your city.');
    return c.json(end(c.var.person, rate, (await bodyOf<{ reason: string }>(c)).reason));
  });

  app.post('/operations/delivery-ops-roles', async (c) => {
    const { operatorId = '', role = CITY_MANAGER, cityId = '' } = await bodyOf<DeliveryOpsGrant>(c);
    if (!rolesOf(c.var.person).some((one) => one.role === NATIONAL_MANAGER)) {
      return refuse(403, 'Only a National Delivery Operations Manager grants this.');
    }
    if (!Object.hasOwn(people, operatorId)) return refuse(404, 'This operator does not exist.');
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    // Adds to the roles the operator already has, so one person can hold several cities.
    roles[operatorId] = [...(roles[operatorId] ?? []), { role, cityId }];
    return c.json({});
  });

  // What waits for Kampala's City Manager from the start.
  save(people['pricing-officer'], {
    scope: 'CITY',
    cityId: 'kampala',
    legKind: 'MERCHANT_TO_CUSTOMER',
    vehicleType: 'MOTORCYCLE',
    baseFee: '2200',
    distanceRate: '7.5',
    nightCharge: '1200',
    nightStart: '20:00',
    nightEnd: '06:00',
  });
};
