import { RequestTimeoutError } from '../../offline/networkMonitor';
import { getOfflineStorage, scopedKey } from '../../offline/offlineStorage';
import { fakeDevice } from '../../testing/fakeDevice';
import { loadOutbox, saveOutbox } from './olderOutbox';
import { isPermanentSendFailure } from './sendFailure';

test.each([
  [[400, 403, 404, 409, 422, 499], true],
  [[401, 408, 425, 429, 500, 503, undefined, '404'], false],
])('a refusal with %j is permanent: %s', (statuses, permanent) => {
  for (const status of statuses) expect(isPermanentSendFailure({ status })).toBe(permanent);
  expect(isPermanentSendFailure(new RequestTimeoutError(true))).toBe(false);
});

test('the older outbox takes what it can read, and tells what it could not write', async () => {
  const device = fakeDevice();
  const message = { cid: 'm1', body: 'Hello', createdAt: '2026-03-01' };
  expect(await saveOutbox('t1', [message])).toBe(true);
  expect(await loadOutbox('t1')).toEqual([message]);
  for (const [stored, read] of [
    ['{', []],
    ['{"cid":"m1"}', []],
    [JSON.stringify([{ body: 'No id' }, message]), [message]],
  ] as const) {
    await getOfflineStorage().setItem(scopedKey('chat_outbox', 't1'), stored);
    expect(await loadOutbox('t1')).toEqual(read);
  }
  expect(await saveOutbox('t1', [])).toBe(true);
  expect(await device.storage.getAllKeys()).toEqual([]);
  device.storage.setItem = () => Promise.reject(new Error('Disk full'));
  expect(await saveOutbox('t1', [message])).toBe(false);
});
