/*
 * Builds the delivery rates and the weight fee bands that the sandbox starts with. Rates go
 * through two helpers: one sets the place and the channel, and the other adds the fields of a trip
 * before calling the first. Fields passed by the caller are spread last in both, so they win over
 * the defaults. Bands are written as steps of upper limit and fee, and each takes its lower limit
 * from the step before; a null limit must therefore come last, or the next band would start at 0
 * again.
 */
import type { Band, BandScheduleRecord } from '../../../operations-app/api/pricing/deliveryBands';
import type { DeliveryRate } from '../../../operations-app/api/pricing/deliveryRates';
import { type CityId, COUNTRY } from './places';

/**
 * Adds the destination city to the API's rate, for a rate that depends on where the parcel goes.
 */
export type RateRecord = DeliveryRate & { destination_city_id?: string };

/**
 * The country's id stands beside the city ids, so one argument can name either; rate tells them
 * apart by comparing with COUNTRY.id.
 */
type Place = CityId | typeof COUNTRY.id;
/**
 * Seeds carry no delivery_rate_id, so whoever stores them has to give each one an id.
 */
type RateSeed = Omit<RateRecord, 'delivery_rate_id'>;

/**
 * Sets either country_id or city_id, never both by itself: 'uganda' gives scope NATIONAL,
 * 'kampala' gives scope CITY. The channel is B2C unless fields names another, as the 12.50 percent
 * commission for C2C in Kampala does. Commissions call this directly, so they keep vehicle_type
 * null and have no fees or night fields.
 */
const rate = (place: Place, leg_kind: string, fields: Partial<RateSeed>): RateSeed => ({
  ...(place === COUNTRY.id
    ? { scope: 'NATIONAL', country_id: place }
    : { scope: 'CITY', city_id: place }),
  channel: 'B2C',
  leg_kind,
  vehicle_type: null,
  ...fields,
});

/**
 * Amounts are decimal strings and the tuple's order matters: base fee, distance rate, then the
 * unit of that rate. All three are strings, so swapped values would still compile. The Kampala
 * tricycle passes 5000.00, 1200.00 and PER_KM, and its included_km of 2.00 replaces the null set
 * here. Without night fields from the caller a trip has a night charge of 0.00 and no night hours.
 */
const trip = (
  place: Place,
  leg_kind: string,
  vehicle_type: string,
  [base_fee, distance_rate, distance_pricing]: [string, string, string],
  fields: Partial<RateSeed> = {},
): RateSeed =>
  rate(place, leg_kind, {
    vehicle_type,
    base_fee,
    distance_rate,
    distance_pricing,
    included_km: null,
    night_charge: '0.00',
    night_start_minute: null,
    night_end_minute: null,
    ...fields,
  });

/** What a rate starts with that is for the way to or from a door. */
export const AT_NIGHT = {
  night_charge: '1000.00',
  night_start_minute: 1170,
  night_end_minute: 390,
};
/**
 * Spread it before a trip's own fields, so that those can still override it. The B2B van names
 * only its route_kind instead, and so keeps the night charge of 0.00.
 */
const IN_THE_CITY = { route_kind: 'INTRA_CITY', ...AT_NIGHT };

/** The rates in force. */
export const RATES: RateSeed[] = [
  trip(
    'kampala',
    'MERCHANT_TO_CUSTOMER',
    'MOTORCYCLE',
    ['2000.00', '7.00', 'PER_0.01_KM'],
    IN_THE_CITY,
  ),
  trip('kampala', 'MERCHANT_TO_CUSTOMER', 'TRICYCLE', ['5000.00', '1200.00', 'PER_KM'], {
    ...IN_THE_CITY,
    included_km: '2.00',
  }),
  trip('kampala', 'MERCHANT_TO_CUSTOMER', 'VAN', ['15000.00', '2500.00', 'PER_KM'], IN_THE_CITY),
  trip('kampala', 'MERCHANT_TO_CUSTOMER', 'VAN', ['12000.00', '2200.00', 'PER_KM'], {
    channel: 'B2B',
    route_kind: 'INTRA_CITY',
  }),
  trip('kampala', 'MERCHANT_TO_PUDO', 'TRICYCLE', ['800.00', '0.00', 'NONE']),
  trip(
    'kampala',
    'PUDO_TO_CUSTOMER',
    'MOTORCYCLE',
    ['1500.00', '6.00', 'PER_0.01_KM'],
    IN_THE_CITY,
  ),
  trip('kampala', 'PUDO_TO_PUDO', 'MOTORCYCLE', ['2500.00', '5.00', 'PER_0.01_KM'], {
    channel: 'C2C',
  }),
  trip(
    'entebbe',
    'MERCHANT_TO_CUSTOMER',
    'MOTORCYCLE',
    ['1800.00', '6.00', 'PER_0.01_KM'],
    IN_THE_CITY,
  ),
  trip(
    'jinja',
    'MERCHANT_TO_CUSTOMER',
    'MOTORCYCLE',
    ['1500.00', '5.00', 'PER_0.01_KM'],
    IN_THE_CITY,
  ),
  trip('uganda', 'LINEHAUL', 'BUS', ['5000.00', '40.00', 'PER_KM']),
  trip('uganda', 'LINEHAUL', 'TRUCK', ['20000.00', '90.00', 'PER_KM'], { included_km: '10.00' }),
  rate('uganda', 'DELIVERY_COMMISSION', { value_percentage: '15.00' }),
  rate('uganda', 'HANDLING_COMMISSION', { value_percentage: '20.00' }),
  rate('kampala', 'DELIVERY_COMMISSION', { channel: 'C2C', value_percentage: '12.50' }),
];

/** Without a rate for these a city's deliveries are refused at checkout. */
export const NEEDED_RATES = [
  { legKind: 'MERCHANT_TO_CUSTOMER', vehicleType: 'MOTORCYCLE' },
  { legKind: 'MERCHANT_TO_PUDO', vehicleType: 'TRICYCLE' },
  { legKind: 'PUDO_TO_CUSTOMER', vehicleType: 'MOTORCYCLE' },
  { legKind: 'LINEHAUL', vehicleType: 'BUS' },
  { legKind: 'DELIVERY_COMMISSION' },
];

/** Bands from 0 on, each given by where it ends and what it costs. */
const bands = (...steps: [max: string | null, fee: string][]): Band[] =>
  steps.map(([max, fee], index) => ({
    min: steps[index - 1]?.[0] ?? '0',
    max,
    fee,
    active: true,
  }));

/**
 * Ends version 1 of Kampala's TRIP_ACTUAL_WEIGHT bands for trips without a vehicle type. Version 2
 * stands before it and has no effectiveTo, which leaves one open version in each schedule. The
 * time is in UTC, so it is 10:00 in Kampala.
 */
const IN_USE = '2026-01-10T07:00:00.000Z';

/** The fee bands of the cities that have set some. */
export const BAND_SCHEDULES: Partial<Record<CityId, BandScheduleRecord[]>> = {
  kampala: [
    {
      schedule: 'TRIP_ACTUAL_WEIGHT',
      versions: [
        {
          version: 2,
          reason: 'Fuel costs more since January',
          bands: bands(
            ['10', '0'],
            ['20', '1500'],
            ['50', '4000'],
            ['100', '9000'],
            [null, '15000'],
          ),
        },
        {
          version: 1,
          effectiveTo: IN_USE,
          reason: 'First prices',
          bands: bands(['20', '0'], ['100', '6000'], [null, '12000']),
        },
      ],
    },
    {
      schedule: 'TRIP_ACTUAL_WEIGHT',
      vehicleType: 'MOTORCYCLE',
      versions: [
        {
          version: 1,
          reason: 'Motorcycles carry little',
          bands: bands(['10', '0'], ['30', '2000'], [null, '5000']),
        },
      ],
    },
    {
      schedule: 'TRIP_VOLUMETRIC_WEIGHT',
      versions: [
        {
          version: 1,
          reason: 'First prices',
          bands: bands(['15', '0'], ['50', '3000'], [null, '8000']),
        },
      ],
    },
    {
      schedule: 'HANDLING_OTHER_ACTUAL_WEIGHT',
      versions: [{ version: 1, reason: null, bands: bands(['20', '500'], [null, '1500']) }],
    },
    {
      schedule: 'FALLBACK_WEIGHT',
      versions: [{ version: 1, reason: 'First prices', bands: bands([null, '1000']) }],
    },
  ],
  jinja: [
    {
      schedule: 'FALLBACK_WEIGHT',
      versions: [{ version: 1, reason: 'First prices', bands: bands([null, '800']) }],
    },
  ],
};
