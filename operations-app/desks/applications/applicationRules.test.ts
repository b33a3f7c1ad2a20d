import type { ApplicationData, RequestedActivity } from '../../api/applications/applications';
import { applicationMatches, applicationStatusLabel, isRestaurantOnly } from './applicationWords';
import { activityLines } from './card/activityLines';
import {
  facilitiesHead,
  facilityLine,
  merchantLine,
  merchantsHead,
  vehicleLine,
} from './company/companyWords';

test.each([
  ['OPERATOR', 'all', true],
  ['OPERATOR', 'merchants', false],
  ['SOMETHING_NEW', 'delivery', false],
  ['DELIVERY_COMPANY', 'delivery', true],
  ['PUDO_OPERATOR', 'pudo', true],
] as const)('%s stands under %s: %s', (kind, group, stands) => {
  expect(applicationMatches({ kind, name: 'Lake House' }, group, ' KE h')).toBe(stands);
});

test('unknown codes are still words, and a restaurant sells nothing else', () => {
  expect(applicationStatusLabel('ON_HOLD_AGAIN')).toBe('on hold again');
  const sells = (sellingActivities: unknown) =>
    isRestaurantOnly({ restaurantRegistration: true, sellingActivities });
  expect([['RESTAURANT'], ['RESTAURANT', 'RETAIL'], 'RESTAURANT'].map(sells)).toEqual([
    true,
    false,
    false,
  ]);
});

test.each<[RequestedActivity, string[]]>([
  [
    { activity: 'MOTORS', roles: ['DEALER', 'BROKER', 'HIRE'] },
    ['Motors: Vehicle dealer, Vehicle broker, HIRE'],
  ],
  [{ activity: 'RESTAURANT' }, ['Restaurant: Food and drinks']],
  [{ activity: 'WHOLESALE', categories: [] }, ['Wholesale: Wholesale goods']],
  [{ activity: 'PROPERTY' }, ['Property: No categories selected']],
  [
    {
      activity: 'RETAIL',
      categories: ['Health'],
      subcategories: ['Masks'],
      healthBusinessTypes: [],
    },
    [
      'Retail: Health',
      'Specific categories: Masks',
      'Health business (applicant description): Not specified. This does not verify a licence.',
    ],
  ],
])('%j', (activity, lines) => expect(activityLines(activity)).toEqual(lines));

const MTN = { accountType: 'MOBILE_MONEY', provider: 'MTN', msisdnMasked: '•418' };
const restaurant: ApplicationData = {
  ownershipType: 'INDIVIDUAL',
  legalName: 'Ida',
  restaurantRegistration: true,
  sellingActivities: ['RESTAURANT'],
};

test.each([
  [merchantsHead(restaurant), 'Restaurant · Individual: Ida'],
  [merchantsHead({}), 'Business: - | payout existing arrangement'],
  [
    merchantLine({ tradeName: 'Shop', locationConfirmed: true }, [], false),
    'Business location: Shop · - · Place confirmed · contacts same as partner contacts · payout shared / none',
  ],
  [
    merchantLine(
      { key: 'a', contactMode: 'DIFFERENT' },
      [
        {
          key: 'a',
          contacts: { email: { value: 'a@b.c', verified: false } },
          payoutAccounts: [MTN],
        },
      ],
      false,
    ),
    'Business location: - · - · Place not confirmed · contacts email a@b.c (NOT verified) · whatsapp - · payout MTN •418',
  ],
  [
    facilitiesHead({ organizationId: 'o1', payoutArrangement: 'SHARED' }, 2),
    'Additional PUDO stations: 2 PUDO station(s) | payout SHARED',
  ],
  [
    facilityLine({ facilityType: 'PUDO_STATION', stationType: 'OTHER', capacity: 0 }, 1, []),
    'Facility 1: - · PUDO station (OTHER: ) · - · Place not confirmed · capacity 0 · contacts same as partner contacts · payout shared / none',
  ],
  [
    vehicleLine({ key: 'v', vehicleType: 'VAN', plateNumber: 'U1', makeModel: 'OTHER' }, 1, [
      { key: 'v', changesVehicleId: 'x', plateAlsoOnIndividualRider: true },
    ]),
    'Change to approved vehicle 1: VAN · plate U1 (ALSO on an individual delivery partner - check) · Other: - · area not valid',
  ],
  // Not read yet: nothing is said of what the service found.
  [vehicleLine({ vehicleType: 'VAN' }, 2, undefined), 'Vehicle 2: VAN · plate - · -'],
])('%s', (line, wanted) => expect(line).toBe(wanted));
