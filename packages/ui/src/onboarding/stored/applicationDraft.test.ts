import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { CONTACT_CODE } from '../../testing/applicationService';
import { fakeDevice } from '../../testing/fakeDevice';
import { installApplications } from '../../testing/installApplications';
import { type ApplicationDraft, applicationDraft } from './applicationDraft';
import { keepOnDevice } from './keepOnDevice';

const installed = installApplications('PARTNER_ORG_USER');
const MOMO = { accountType: 'MOBILE_MONEY', provider: 'MTN', msisdn: '0772000111' };

const stored = () => installed.service.people.applications[0] as OnboardingApplication;
const type = (draft: ApplicationDraft, change: Record<string, unknown>) =>
  draft.edit((now) => ({ ...now, ...change }));
const saves = () => installed.calls.filter((call) => call === 'PATCH ').length;

async function open() {
  const started = await onboardingApi.start('pudo_company', { legalName: 'Grace' });
  const draft = applicationDraft(started);
  type(draft, { facilities: [{ facilityName: 'Kiosk' }] });
  await draft.save();
  installed.calls.length = 0;
  return draft;
}

/** What a second device of the same person saves. */
const changeElsewhere = () => {
  const { data, applicationId } = stored();
  const [kiosk] = data.facilities as object[];
  installed.service.review(applicationId, {
    data: {
      ...data,
      tradingName: 'Hill Shop',
      facilities: [
        { ...kiosk, address: 'Gate 2' },
        { key: 'depot', facilityName: 'Depot' },
      ],
    },
  });
};

/** Every answer of such calls gets lost, though the service has done its work. */
function loseAnswers(lost: string, times = 1) {
  const { request } = installed.service;
  let left = times;
  installed.service.request = async (address, options) => {
    const answer = await request(address, options);
    const isLost = `${options?.method ?? 'GET'} ${address}`.includes(lost) && left > 0;
    if (!isLost) return answer;
    left -= 1;
    throw new Error('Network request failed');
  };
}

const CALLS: Record<string, (draft: ApplicationDraft) => Promise<OnboardingApplication>> = {
  accept: (draft) => draft.accept('PARTNER_AGREEMENT', 1),
  upload: (draft) => draft.upload('SHOP_PHOTO', 'UEhPVE8='),
  verify: (draft) => draft.verify('EMAIL', 'a@b.example', CONTACT_CODE),
};

test.each(Object.keys(CALLS))(
  'after "%s", what another device changed is in the form, beside one’s own changes',
  async (name) => {
    const draft = await open();
    type(draft, {
      legalName: 'Grace Namuli',
    });
    changeElsewhere();
    await CALLS[name]?.(draft);
    await draft.save();
    expect(stored().data).toMatchObject({
      legalName: 'Grace Namuli',
      tradingName: 'Hill Shop',
      facilities: [{ address: 'Gate 2' }, { key: 'depot', facilityName: 'Depot' }],
    });
  },
);

test.each([
  ['here', { companyEmail: 'shop@hill.example' }, { contactMode: 'SAME' }],
  ['on another device', { contactMode: 'SAME' }, { companyEmail: 'shop@hill.example' }],
])('a company e-mail typed %s stands beside no "as my account"', async (_where, own, elsewhere) => {
  const draft = await open();
  type(draft, { contactMode: 'DIFFERENT', companyEmail: 'old@hill.example' });
  await draft.save();
  type(draft, own);
  const { applicationId, data } = stored();
  installed.service.review(applicationId, { data: { ...data, ...elsewhere } });
  await draft.accept('PARTNER_AGREEMENT', 1);
  await draft.save();
  const contacts = { contactMode: 'DIFFERENT', companyEmail: 'shop@hill.example' };
  expect(stored().data).toMatchObject(contacts);
});

test('what another device changed is looked at before the application is sent', async () => {
  const draft = await open();
  changeElsewhere();
  await expect(draft.submit()).rejects.toThrow('changed elsewhere');
  expect(draft.current().values).toMatchObject({ tradingName: 'Hill Shop' });
  expect((await draft.submit()).status).toBe('SUBMITTED');
});

test('a copy that its home has read is laid under the form, and an older one is not', async () => {
  const draft = await open();
  const old = structuredClone(stored());
  changeElsewhere();
  type(draft, { legalName: 'Grace Namuli' });
  draft.follow(structuredClone(stored()));
  await draft.save();
  draft.follow(old);
  await draft.save();
  expect(stored().data).toMatchObject({ legalName: 'Grace Namuli', tradingName: 'Hill Shop' });
});

describe('an answer that got lost', () => {
  test('is found, also of a save that gave new rows their keys', async () => {
    const draft = await open();
    type(draft, { facilities: [...(stored().data.facilities as []), { facilityName: 'Depot' }] });
    loseAnswers('PATCH');
    await draft.save();
    expect(draft.current().values).toEqual(stored().data);
    expect(stored().data.facilities).toHaveLength(2);
    expect(saves()).toBe(1);
  });

  test('is found where the form holds more than it sends, as an invitation code', async () => {
    const started = await onboardingApi.start('partner_organization', { referralCode: 'HILL' });
    const draft = applicationDraft(started, {
      body: ({ organizationName }) => ({ organizationName }),
    });
    type(draft, { organizationName: 'Hill Shop' });
    loseAnswers('PATCH');
    await draft.save();
    expect(stored().data).toMatchObject({ referralCode: 'HILL', organizationName: 'Hill Shop' });
  });

  test('is found once there is a connection, and what was typed since is saved', async () => {
    const draft = await open();
    type(draft, { legalName: ' Grace Namuli' });
    loseAnswers('', 2);
    await expect(draft.save()).rejects.toThrow('Network');
    type(draft, { tradingName: 'Hill Shop' });
    await draft.save();
    expect(stored().data).toMatchObject({ legalName: ' Grace Namuli', tradingName: 'Hill Shop' });
  });

  test('of a save that comes late makes no second pickup point of a new one', async () => {
    const draft = await open();
    const { request } = installed.service;
    let late = () => {};
    installed.service.request = async (...call) => {
      if (call[1]?.method !== 'PATCH') return request(...call);
      late = () => request(...call);
      throw new Error('Network request failed');
    };
    type(draft, { facilities: [...(stored().data.facilities as []), { facilityName: 'Depot' }] });
    await expect(draft.save()).rejects.toThrow('Network');
    installed.service.request = request;
    late();
    await draft.accept('PARTNER_AGREEMENT', 1);
    await draft.save();
    expect(stored().data.facilities).toMatchObject([{ key: 'point-1' }, { facilityName: 'Depot' }]);
  });

  test.each([
    ['an account isn’t added twice', (draft: ApplicationDraft) => draft.addPayout(MOMO)],
    ['an application isn’t sent twice', (draft: ApplicationDraft) => draft.submit()],
  ])('%s', async (_what, call) => {
    const draft = await open();
    await draft.save();
    const { request } = installed.service;
    let isLosing = true;
    installed.service.request = async (address, options) => {
      const answer = await request(address, options);
      if (isLosing && options?.method !== 'PATCH') throw new Error('Network request failed');
      return answer;
    };
    await expect(call(draft)).rejects.toThrow('Network');
    isLosing = false;
    await call(draft);
    const sent = installed.calls.filter((one) => one.startsWith('POST'));
    expect(sent).toHaveLength(1);
  });

  test('doesn’t hide that somebody else was quicker', async () => {
    const draft = await open();
    type(draft, { tradingName: 'Mine' });
    changeElsewhere();
    await expect(draft.save()).rejects.toThrow('changed elsewhere');
    expect(draft.current().values).toMatchObject({
      tradingName: 'Mine',
      facilities: [{ address: 'Gate 2' }, { key: 'depot' }],
    });
    await draft.save();
    expect(stored().data.tradingName).toBe('Mine');
  });
});

test('what isn’t saved outlives the application, for its own person and only where it is sealed', async () => {
  const device = fakeDevice();
  const reopen = async () => {
    const draft = applicationDraft(structuredClone(stored()));
    await keepOnDevice(draft);
    return draft;
  };
  await open();
  const left = await reopen();
  type(left, { legalName: 'Grace Namuli' });
  changeElsewhere();
  const back = await reopen();
  expect(back.current().values).toMatchObject({
    legalName: 'Grace Namuli',
    tradingName: 'Hill Shop',
  });

  device.signIn('brian');
  expect((await reopen()).current().values.legalName).toBe('Grace');
  device.signIn('asha');
  await back.save();
  await new Promise((resolve) => setTimeout(resolve));
  expect(await device.storage.getAllKeys()).toEqual([]);

  device.withoutSealing();
  type(await reopen(), { legalName: 'Plain' });
  expect(await device.storage.getAllKeys()).toEqual([]);
});
