import { Platform } from 'react-native';
import { secureStore } from '../../platform/secureStore';
import { fakeDeepLinks } from '../../testing/fakeDeepLinks';

/** The kit as it loads when a link starts the application. */
async function startedBy(link: string | null) {
  fakeDeepLinks.startingLink.mockResolvedValue(link);
  let loaded: typeof import('./googleReturn') | undefined;
  jest.isolateModules(() => {
    jest.doMock('../../platform/deepLinks', () => fakeDeepLinks);
    jest.doMock('../../platform/secureStore', () => ({ secureStore }));
    loaded = require('./googleReturn');
  });
  await Promise.resolve();
  return loaded as typeof import('./googleReturn');
}

const LINK = 'vemora-operations://google-auth?vemora_google_code=c';
const RECORD = JSON.stringify({ finishToken: 'f1', purpose: 'LOGIN', savedAt: Date.now() });
const KEY = 'vemora.googleSignIn.OPERATOR';

test.each([
  [LINK, RECORD, true],
  ['vemora-operations://open/order/1', RECORD, false],
  [null, RECORD, false],
  [LINK, '{"finishToken":"f1"}', false],
])('started by %s, a return waits: %#', async (link, record, waits) => {
  await secureStore.set(KEY, record, 'whileUnlocked');
  const { googleReturnPending } = await startedBy(link);
  expect(await googleReturnPending('OPERATOR')).toBe(waits);
  expect(await secureStore.get(KEY)).toBe(record === RECORD ? RECORD : null);
});

test.each([
  ['a sign-in', 'LOGIN', 0, true],
  ['a sign-in that took too long', 'LOGIN', 11 * 60_000, true],
  ['linking an account', 'LINK', 0, false],
])('%s comes before a stored session: %#', async (_what, purpose, age, before) => {
  const record = { finishToken: 'f1', purpose, savedAt: Date.now() - age };
  await secureStore.set(KEY, JSON.stringify(record), 'whileUnlocked');
  const { isReturningToSignIn, dropGoogleReturn, googleReturnPending } = await startedBy(LINK);
  expect(await isReturningToSignIn('OPERATOR')).toBe(before);
  await dropGoogleReturn('OPERATOR');
  expect(await isReturningToSignIn('OPERATOR')).toBe(false);
  expect(await googleReturnPending('OPERATOR')).toBe(false);
  expect(await secureStore.get(KEY)).toBeNull();
});

test.each([
  ['android', false],
  ['web', true],
] as const)('on %s, an old link comes before a stored session: %s', async (system, before) => {
  jest.replaceProperty(Platform, 'OS', system);
  await secureStore.remove(KEY);
  const { isReturningToSignIn } = await startedBy(LINK);
  expect(await isReturningToSignIn('OPERATOR')).toBe(before);
});

test('what was begun is forgotten also when nobody has come back yet', async () => {
  await secureStore.set(KEY, RECORD, 'whileUnlocked');
  const { dropGoogleReturn } = await startedBy(null);
  await dropGoogleReturn('OPERATOR');
  expect(await secureStore.get(KEY)).toBeNull();
});

const CODE_STEP = { screen: { screen: 'SignIn', params: { twoStep: {} } }, savedAt: Date.now() };

test.each([
  ['fresh', JSON.stringify(CODE_STEP), true],
  ['too old', JSON.stringify({ ...CODE_STEP, savedAt: Date.now() - 11 * 60_000 }), false],
  ['damaged', '{', false],
])('a code step that is %s comes before a stored session: %#', async (_how, kept, before) => {
  const key = 'vemora.signInCode.OPERATOR';
  await secureStore.set(key, kept, 'whileUnlocked');
  const { isReturningToSignIn } = await startedBy(null);
  expect(await isReturningToSignIn('OPERATOR')).toBe(before);
  expect(await secureStore.get(key)).toBe(before ? kept : null);
});
