import { waitFor } from '@testing-library/react-native';
import { cipher } from '../platform/cipher';
import { secureStore } from '../platform/secureStore';
import { memoryStore } from './memoryStore';
import * as networkMonitor from './networkMonitor';
import { NetworkUnavailableError, RequestTimeoutError, setOnline } from './networkMonitor';
import { createNativeOfflineSealer } from './offlineSealer';
import {
  cachedGet,
  cachedRead,
  captureChatStorage,
  configureOfflineStorage,
  exactOfflineAccountKey,
  getOfflineStorage,
  migrateOfflineStorageToEncrypted,
  type OfflineStorageConfig,
  offlineEncryptionStatus,
  readCache,
  scopedKey,
  writeCache,
} from './offlineStorage';

const PATH = '/operations/categories';
const CHANGED = 'Session changed during request. Open the screen again.';

let device: ReturnType<typeof memoryStore>;
let scope: string | undefined;

const configure = (changes: Partial<OfflineStorageConfig> = {}) =>
  configureOfflineStorage({
    storage: device,
    app: 'operations',
    scope: () => scope,
    sealer: createNativeOfflineSealer('key', secureStore, cipher),
    ...changes,
  });
const answering =
  <Data>(data: Data) =>
  async () =>
    data;
const offline = () => Promise.reject(new NetworkUnavailableError());

beforeEach(() => {
  device = memoryStore();
  scope = 'abc';
  configure();
});
afterEach(() => setOnline(true));

test('keys carry the application and the account', () => {
  expect(scopedKey('cache', `get:${PATH}`)).toBe(`vemora_operations_cache_3772q3_get:${PATH}`);
  scope = undefined;
  expect(scopedKey('queue', 'items')).toBe('vemora_operations_queue_anon_items');
  expect(exactOfflineAccountKey('ab')).toBe('v2-00610062');
  scope = 'ab';
  configure({ exactAccountScope: true });
  expect(scopedKey('queue', 'items')).toBe('vemora_operations_queue_v2-00610062_items');
});

test('the copy answers when there is no connection, and only then', async () => {
  const served = jest.spyOn(networkMonitor, 'markServedFromCache');
  await expect(cachedGet(PATH, offline)).rejects.toThrow('No connection');

  jest.spyOn(Date, 'now').mockReturnValueOnce(1234);
  await cachedGet(PATH, answering(['food']));
  expect(await device.getItem(scopedKey('cache', `get:${PATH}`))).toMatch(/^enc2:/);
  await expect(cachedGet(PATH, offline)).resolves.toEqual(['food']);
  expect(served).toHaveBeenCalledWith(1234);

  await expect(cachedGet(PATH, offline, () => false)).rejects.toThrow('No connection');
  const timeout = new RequestTimeoutError(false);
  await expect(cachedGet(PATH, () => Promise.reject(timeout))).rejects.toBe(timeout);
  scope = 'someone else';
  await expect(cachedGet(PATH, offline)).rejects.toThrow('No connection');
});

test.each([[null], [undefined]])('%s is an answer like any other', async (empty) => {
  await expect(cachedGet(PATH, answering(empty))).resolves.toBe(empty);
  await expect(cachedGet(PATH, offline)).resolves.toBe(empty);
});

test('an answer that comes after an account change is neither given nor kept', async () => {
  for (const read of [cachedGet, cachedRead]) {
    const request = read(PATH, async () => {
      scope = 'next';
      return 'secret';
    });
    await expect(request).rejects.toThrow(CHANGED);
    scope = 'abc';
  }
  expect(await device.getAllKeys()).toEqual([]);
});

test('a record may be 262,144 characters long, and no longer', async () => {
  const frame = JSON.stringify({ at: Date.now(), data: '' }).length;
  const longest = 'x'.repeat(262_144 - frame);
  await cachedGet('/operations/fits', answering(longest));
  await expect(cachedGet('/operations/too-long', answering(`${longest}x`))).resolves.toBeTruthy();
  await expect(cachedGet('/operations/fits', offline)).resolves.toBe(longest);
  await expect(cachedGet('/operations/too-long', offline)).rejects.toThrow();
});

test('of 201 copies the one that was longest out of use goes', async () => {
  const path = (index: number) => `/operations/help/${index}`;
  for (let index = 0; index < 200; index++) await cachedGet(path(index), answering(index));
  await cachedGet(path(0), offline);
  await cachedGet(path(200), answering(200));
  await waitFor(async () => expect(await readCache(`get:${path(1)}`)).toBeUndefined());
  await expect(cachedGet(path(0), offline)).resolves.toBe(0);
  await expect(cachedGet(path(2), offline)).resolves.toBe(2);
});

test("a new account's first copy removes those of older accounts, and nothing else", async () => {
  const copies = () => [scopedKey('cache', `get:${PATH}`), scopedKey('cacheidx', 'gets')];
  scope = undefined;
  await cachedGet(PATH, answering('signed out'));
  const signedOut = copies();
  scope = 'older';
  await cachedGet(PATH, answering('older'));
  await writeCache('own', 'older');
  const store = getOfflineStorage();
  const older = [scopedKey('queue', 'items'), captureChatStorage('7').key, 'device-setting'];
  for (const key of older) await store.setItem(key, '[]');

  // Whoever signs out meanwhile leaves the rest for the next one.
  scope = 'newer';
  await cachedGet(PATH, answering('newer'));
  const kept = [...copies(), ...signedOut, ...older].sort();
  await waitFor(async () => expect([...(await device.getAllKeys())].sort()).toEqual(kept));
});

test('plain values are sealed in the background', async () => {
  await device.setItem(scopedKey('queue', 'items'), '[]');
  expect(offlineEncryptionStatus()).toBe('PLAINTEXT_MIGRATION_PENDING');
  expect(await getOfflineStorage().getItem(scopedKey('queue', 'items'))).toBe('[]');
  expect(await migrateOfflineStorageToEncrypted()).toEqual({ migrated: 1, remaining: 0 });
  expect(offlineEncryptionStatus()).toBe('ENCRYPTED');
  expect(await device.getItem(scopedKey('queue', 'items'))).toMatch(/^enc2:/);
});

test('without protection no copy of a read is kept, and strict storage keeps nothing', async () => {
  configure({ sealer: undefined });
  await cachedGet(PATH, answering(1));
  expect(await device.getAllKeys()).toEqual([]);
  await writeCache('own', 1);
  expect(await readCache('own')).toMatchObject({ data: 1 });

  configure({ sealer: undefined, requireEncryptedStorage: true });
  expect(await readCache('own')).toBeUndefined();
  expect(captureChatStorage('7').secure()).toBe(false);
  const store = getOfflineStorage();
  const key = scopedKey('queue', 'items');
  const refusal = 'Saved messages need secure storage on this device.';
  await expect(store.setItem(key, '[]')).rejects.toThrow(refusal);
  await expect(
    store.multiSet?.([
      ['a', '1'],
      [key, '[]'],
    ]),
  ).rejects.toThrow(refusal);
  await store.setItem('device-setting', 'on');
  expect(await store.getItem('device-setting')).toBe('on');
});

test("a chat's storage belongs to the account that opened it", () => {
  const chat = captureChatStorage('7');
  expect([chat.valid(), chat.secure()]).toEqual([true, true]);
  scope = 'next';
  expect([chat.valid(), chat.secure()]).toEqual([false, false]);
  scope = undefined;
  expect(captureChatStorage('7').secure()).toBe(false);
});
