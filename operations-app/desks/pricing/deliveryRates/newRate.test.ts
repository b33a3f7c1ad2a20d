import { FIRST_RATE, type RateForm, rateToSend, valueFields } from './newRate';

const DOOR = { legKind: 'MERCHANT_TO_CUSTOMER', vehicleType: 'MOTORCYCLE' };
const form = (fields: Partial<RateForm>): RateForm => ({
  ...FIRST_RATE,
  cityId: 'kampala',
  distanceRate: '7',
  ...fields,
});

test.each<[string, Partial<RateForm>, object]>([
  [
    'what is blank is left out, but never the distance',
    { distanceRate: '' },
    { ...DOOR, distanceRate: '' },
  ],
  [
    'one end of the night goes with the other',
    { baseFee: ' 2000 ', nightStart: '20:00' },
    { ...DOOR, baseFee: '2000', distanceRate: '7', nightStart: '20:00', nightEnd: '' },
  ],
  [
    'the only channel of a leg counts, whatever was chosen',
    { legKind: 'PUDO_TO_PUDO', nightCharge: '500' },
    { channel: 'C2C', legKind: 'PUDO_TO_PUDO', vehicleType: 'MOTORCYCLE', distanceRate: '7' },
  ],
  [
    'a channel that the leg lacks gives way to the first',
    { channel: 'B2B', legKind: 'DELIVERY_COMMISSION', percentage: '15', baseFee: '2000' },
    { legKind: 'DELIVERY_COMMISSION', vehicleType: null, percentage: '15' },
  ],
  [
    'a leg that runs inside a city or between two says which',
    { legKind: 'PUDO_TO_CUSTOMER', routeKind: 'INTER_CITY', includedKm: '0' },
    {
      routeKind: 'INTER_CITY',
      legKind: 'PUDO_TO_CUSTOMER',
      vehicleType: 'MOTORCYCLE',
      distanceRate: '7',
      includedKm: '0',
    },
  ],
  [
    'linehaul may have a destination',
    { legKind: 'LINEHAUL', vehicleType: 'BUS', destinationCityId: ' jinja ' },
    { destinationCityId: 'jinja', legKind: 'LINEHAUL', vehicleType: 'BUS', distanceRate: '7' },
  ],
  [
    'a destination typed for another leg stays here',
    { destinationCityId: 'jinja' },
    { ...DOOR, distanceRate: '7' },
  ],
])('%s', (_name, fields, sent) => {
  expect(JSON.parse(JSON.stringify(rateToSend(form(fields))))).toEqual({
    scope: 'CITY',
    cityId: 'kampala',
    ...sent,
  });
});

test('a national rate has a country, and no destination', () => {
  const national = form({
    scope: 'NATIONAL',
    countryId: 'uganda',
    legKind: 'LINEHAUL',
    vehicleType: 'BUS',
    destinationCityId: 'jinja',
  });
  expect(JSON.parse(JSON.stringify(rateToSend(national)))).toEqual({
    scope: 'NATIONAL',
    countryId: 'uganda',
    legKind: 'LINEHAUL',
    vehicleType: 'BUS',
    distanceRate: '7',
  });
});

test.each<[Partial<RateForm>, string]>([
  [{}, 'Rate per 0.01 km unit'],
  [{ vehicleType: 'VAN' }, 'Rate per km (distance rounded to 0.01 km)'],
  [{ legKind: 'LINEHAUL', vehicleType: 'BUS' }, 'Rate per km (distance rounded to 1 km)'],
  [{}, 'Distance included in the base fee (km; blank = 1 km, 0 = none)'],
  [
    { legKind: 'MERCHANT_TO_PUDO' },
    'Distance included in the base fee (km; blank = 0 km, 0 = none)',
  ],
  [
    { legKind: 'LINEHAUL', vehicleType: 'BUS', channel: 'C2C' },
    'C2C base fee (UGX, enter 0 explicitly if none)',
  ],
  [{ legKind: 'HANDLING_COMMISSION' }, 'Percentage (starts at 20)'],
])('with %p there is a field "%s"', (fields, label) => {
  expect(valueFields(form(fields)).map((field) => field.label)).toContain(label);
});
