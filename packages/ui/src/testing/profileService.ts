import type { AccountKitConfig } from '../account/accountKit';
import type { ContactState } from '../account/onboardingRecords';
import { CONTACT_CODE } from './applicationService';
import { FORM_OPTIONS } from './formOptions';
import { partnerService } from './partnerService';
import { refusal } from './refusal';

type Body = Record<string, unknown>;
type Stored = Body & { version: number; contacts?: Record<string, ContactState> };

const IN_NTINDA = {
  countryId: 'uganda',
  cityId: 'kampala',
  wardId: 'ntinda',
  latitude: 0.3536,
  longitude: 32.6121,
};

const contacts = () => ({
  email: { value: 'grace@vemora.example', verified: true },
  whatsapp: { value: '+256701234567', verified: true },
});

const facility = (id: string, facilityType: string, facilityName: string): Stored => ({
  id,
  version: 1,
  facilityType,
  facilityName,
  stationType: facilityType === 'PUDO' ? 'SHOP' : undefined,
  address: 'Beside the market',
  capacity: null,
  ...IN_NTINDA,
  contacts: contacts(),
});

/** The part of the service in which partners keep their own details, in small. Every code is 123456. */
export function profileService() {
  const records = {
    '/merchants/business-profile': {
      version: 1,
      merchantType: 'INDIVIDUAL',
      legalName: 'Grace Namuli',
      businessName: 'Grace Kitchen',
      locationMissing: false,
      ...IN_NTINDA,
      contacts: contacts(),
    } as Stored,
    '/delivery-partners/rider-profile': {
      version: 1,
      legalName: 'David Okello',
      vehicleType: 'MOTORCYCLE',
      plateNumber: 'UFA 123B',
      makeModel: 'Bajaj Boxer',
      countryId: 'uganda',
      cityId: 'kampala',
      serviceWardIds: ['ntinda'],
    } as Stored,
    '/pudo-partners/nodes/pudos/corner': facility('corner', 'PUDO', 'Corner Shop'),
    '/pudo-partners/nodes/stations/main': facility('main', 'STATION', 'Main Station'),
  };
  type Place = keyof typeof records;
  const places = Object.keys(records) as Place[];
  const payouts = new Map(places.map((place) => [place, partnerService()]));

  const change = (record: Stored, { expectedVersion, ...changes }: Body) => {
    if (expectedVersion !== record.version) {
      throw refusal(409, 'These details were changed meanwhile. Look at them again.');
    }
    const { restaurantProfile: _, part: __, locationConfirmed, ...values } = changes;
    Object.assign(record, values, { version: record.version + 1 });
    if (locationConfirmed) record.locationMissing = false;
    return record;
  };

  const verify = ({ contacts: held = {}, ...record }: Stored, body: Body) => {
    const isEmail = body.channel === 'EMAIL';
    if (isEmail && body.code !== CONTACT_CODE) throw refusal(400, 'This code is wrong.');
    held[isEmail ? 'email' : 'whatsapp'] = { value: String(body.value), verified: true };
    return { ...record, contacts: held, version: record.version + 1 };
  };

  const answer = async (method: string, path: string, body: Body): Promise<unknown> => {
    if (path.endsWith('/profile-options')) return FORM_OPTIONS;
    if (path === '/pudo-partners/facility-profiles') {
      return places.filter((place) => place.includes('/nodes/')).map((place) => records[place]);
    }
    const place = places.find((one) => path.startsWith(one));
    if (!place) throw refusal(404, `Nothing answers ${path} here.`);
    const step = path.slice(place.length);
    if (step.startsWith('/payout-accounts')) {
      return payouts.get(place)?.requestUnder(place)(path, { method: method as 'POST', body });
    }
    if (step === '/contacts/send-code') return { resendAfterSeconds: 30 };
    if (step === '/contacts/verify') records[place] = verify(records[place], body);
    else if (method === 'PATCH') change(records[place], body);
    return records[place];
  };

  const request: AccountKitConfig['request'] = async (path, { method = 'GET', body } = {}) =>
    // What was given out must not change under those who hold it.
    structuredClone(await answer(method, path, { ...body }));
  return { records, request };
}
