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

const RECORD = JSON.stringify({ finishToken: 'f1', purpose: 'LOGIN', savedAt: Date.now() });
const KEY = 'vemora.googleSignIn.OPERATOR';

test.each([
  ['vemora-operations://google-auth?vemora_google_code=c', RECORD, true],
  ['vemora-operations://open/order/1', RECORD, false],
  [null, RECORD, false],
  ['vemora-operations://google-auth?vemora_google_code=c', '{"finishToken":"f1"}', false],
])('started by %s, a return waits: %#', async (link, record, waits) => {
  await secureStore.set(KEY, record, 'whileUnlocked');
  const { googleReturnPending } = await startedBy(link);
  expect(await googleReturnPending('OPERATOR')).toBe(waits);
  expect(await secureStore.get(KEY)).toBe(record === RECORD ? RECORD : null);
});
