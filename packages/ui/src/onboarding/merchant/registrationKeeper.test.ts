import { AppState } from 'react-native';
import { configureAccountKit } from '../../account/accountKit';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { applicationService } from '../../testing/applicationService';
import { refusal } from '../../testing/refusal';
import { registrationKeeper } from './registrationKeeper';

let calls: string[];
let fail: ((call: string) => unknown) | undefined;
let loseAnswer = false;
let latest: OnboardingApplication | undefined;

beforeEach(() => {
  jest.useFakeTimers();
  calls = [];
  fail = undefined;
  loseAnswer = false;
});
afterEach(() => jest.useRealTimers());

const later = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
const type = (legalName: string) => (draft: object) => ({ ...draft, legalName });

async function open() {
  const { request, people } = applicationService();
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      const call = `${options?.method ?? 'GET'} ${address.replace(/.*application-1|.*vemora/, '')}`;
      calls.push(call);
      const failure = fail?.(call);
      if (failure) throw failure;
      // As long as a slow connection takes.
      await new Promise((resolve) => setTimeout(resolve, 100));
      const answer = await request(address, options);
      if (loseAnswer) throw new Error('Network request failed');
      return answer;
    },
  });
  const started = onboardingApi.start('merchant_company', { ownershipType: 'INDIVIDUAL' });
  await later(100);
  const keeper = registrationKeeper(await started);
  const stop = keeper.start((application) => {
    latest = application;
  });
  calls = [];
  const [stored] = people.applications;
  if (!stored) throw new Error('Nothing was started.');
  return { keeper, stop, stored };
}

test('what was opened is saved once, and then each burst of changes', async () => {
  const { keeper, stored } = await open();
  await later(899);
  expect(calls).toEqual([]);
  await later(5000);
  expect(calls).toEqual(['PATCH ']);
  expect(latest).toMatchObject({ version: 2, data: { registrationVersion: 2 } });

  for (const name of ['G', 'Gr', 'Gra', 'Grace']) {
    keeper.edit(type(name));
    await later(300);
  }
  expect(calls).toHaveLength(1);
  await later(5000);
  expect(calls).toHaveLength(2);
  expect(stored.data.legalName).toBe('Grace');
});

test('what was typed last is saved when the wizard goes, and only that', async () => {
  const opened = await open();
  opened.stop();
  await later(5000);
  expect(calls).toEqual([]);

  const { keeper, stored, stop } = await open();
  latest = undefined;
  keeper.edit(type('Grace'));
  await later(950);
  keeper.edit(type('Grace Namuli'));
  stop();
  await later(5000);
  expect(stored.data.legalName).toBe('Grace Namuli');
  expect(calls).toEqual(['PATCH ', 'PATCH ']);
  expect(latest).toBeUndefined();
});

test('an answer never replaces what was typed after it was asked for', async () => {
  const { keeper, stored } = await open();
  keeper.edit(type('Grace'));
  await later(950);
  keeper.edit(type('Grace Namuli'));
  await later(60);
  expect(latest?.data.legalName).toBe('Grace');
  expect(keeper.current().draft.legalName).toBe('Grace Namuli');
  await later(5000);
  expect(stored.data.legalName).toBe('Grace Namuli');
  expect(calls).toEqual(['PATCH ', 'PATCH ']);
});

test('a write goes out on the saved draft, or not at all', async () => {
  const { keeper } = await open();
  const submit = () => keeper.submit();
  fail = (call) => call === 'PATCH ' && refusal(400, 'Not now.');
  const refused = expect(submit()).rejects.toThrow('Not now.');
  await later(10);
  await refused;
  expect(calls).toEqual(['PATCH ']);

  fail = undefined;
  const send = keeper.sendCode('EMAIL', 'a@b.c');
  keeper.edit(type('Grace'));
  const submitted = submit();
  await later(1000);
  await Promise.all([send, submitted]);
  expect(calls.slice(1)).toEqual(['PATCH ', 'POST /contacts/send-code', 'POST /submit']);
  expect(latest).toMatchObject({ status: 'SUBMITTED', data: { legalName: 'Grace' } });
});

test('a save whose answer was lost doesn’t keep the next one from going through', async () => {
  const { keeper, stored } = await open();
  keeper.edit(type('Grace'));
  loseAnswer = true;
  await later(2000);
  expect(keeper.current().saveError).toContain('offline');
  expect(stored.data.legalName).toBe('Grace');
  loseAnswer = false;
  keeper.edit(type('Grace Namuli'));
  await later(2000);
  expect(stored.data.legalName).toBe('Grace Namuli');
  expect(keeper.current().saveError).toBeUndefined();
});

test('what couldn’t reach the service is saved once it can, without another change', async () => {
  const { keeper, stored } = await open();
  keeper.edit(type('Grace'));
  fail = () => new Error('Network request failed');
  await later(2000);
  expect(keeper.current().saveError).toContain('offline');
  fail = undefined;
  await later(5000);
  expect(stored.data.legalName).toBe('Grace');
  expect(keeper.current().saveError).toBeUndefined();
});

test('a draft that the service fails at is no lost connection, and still goes out again', async () => {
  const { keeper, stored } = await open();
  keeper.edit(type('Grace'));
  fail = (call) => call === 'PATCH ' && refusal(500, 'Something broke.');
  await later(2000);
  expect(keeper.current()).toMatchObject({ saveError: 'Something broke.', isCutOff: false });
  fail = undefined;
  await later(5000);
  expect(stored.data.legalName).toBe('Grace');
});

test('what was typed last is saved at once when the application is left', async () => {
  const leave = jest.spyOn(AppState, 'addEventListener');
  const { keeper, stored } = await open();
  keeper.edit(type('Grace'));
  for (const [, listener] of leave.mock.calls) listener('background');
  await later(200);
  expect(stored.data.legalName).toBe('Grace');
});

describe('what somebody else changed', () => {
  const changeElsewhere = (stored: OnboardingApplication) => {
    stored.version += 1;
    stored.data = { ...stored.data, legalName: 'From elsewhere' };
  };

  test('isn’t written over, also after a lost answer', async () => {
    const { keeper, stored } = await open();
    await later(2000);
    changeElsewhere(stored);
    fail = () => new Error('Network request failed');
    keeper.edit(type('Mine'));
    await later(2000);
    fail = undefined;
    keeper.edit(type('Mine too'));
    await later(2000);
    expect(keeper.current().saveError).toContain('changed elsewhere');
    expect(keeper.current().draft.legalName).toBe('Mine too');
    expect(stored.data.legalName).toBe('From elsewhere');
  });

  test('stays beside one’s own changes, which go through at the next try', async () => {
    const { keeper, stored } = await open();
    await later(2000);
    changeElsewhere(stored);
    keeper.edit((draft) => ({ ...draft, tradingName: 'Hill Shop' }));
    await later(2000);
    keeper.edit((draft) => ({ ...draft, tradingName: 'Hill Shop 2' }));
    await later(2000);
    expect(keeper.current().saveError).toContain('changed elsewhere');
    keeper.save();
    await later(2000);
    expect(keeper.current().saveError).toBeUndefined();
    expect(stored.data).toMatchObject({ legalName: 'From elsewhere', tradingName: 'Hill Shop 2' });
  });

  test('replaces one’s own changes when they are dropped', async () => {
    const { keeper, stored } = await open();
    await later(2000);
    changeElsewhere(stored);
    keeper.edit(type('Mine'));
    calls = [];
    const reloaded = keeper.reload();
    await later(5000);
    expect((await reloaded)?.legalName).toBe('From elsewhere');
    expect(calls).toEqual(['GET /applications?app=MERCHANT']);
    keeper.edit(type('Mine again'));
    await later(2000);
    expect(stored.data.legalName).toBe('Mine again');
  });

  test('isn’t reached without a connection: then one’s own changes are still to be saved', async () => {
    const { keeper, stored } = await open();
    await later(2000);
    keeper.edit(type('Mine'));
    fail = () => refusal(503, 'Not now.');
    await expect(keeper.reload()).rejects.toThrow('Not now.');
    fail = undefined;
    await later(2000);
    expect(stored.data.legalName).toBe('Mine');
  });
});
