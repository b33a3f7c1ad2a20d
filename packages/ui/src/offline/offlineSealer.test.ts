import { cipher } from '../platform/cipher';
import { secureStore } from '../platform/secureStore';
import { createNativeOfflineSealer } from './offlineSealer';

const ENTRY = 'sealing-key';
const newSealer = () => createNativeOfflineSealer(ENTRY, secureStore, cipher);

test('a text opens under its own context only, also after a restart', async () => {
  const sealed = await newSealer().seal('draft \ud83d', 'chat-1');
  expect(sealed).toMatch(/^enc2:[A-Za-z0-9+/]+=*$/);
  expect(await secureStore.get(ENTRY)).toMatch(/^[0-9a-f]{64}$/);

  const restarted = newSealer();
  await expect(restarted.open(sealed, 'chat-1')).resolves.toBe('draft \ud83d');
  await expect(restarted.open(sealed, 'chat-2')).rejects.toThrow();
});

test('concurrent uses share one key, and a failed load is tried again', async () => {
  const get = jest.spyOn(secureStore, 'get').mockRejectedValueOnce(new Error('device locked'));
  const sealer = newSealer();
  await expect(sealer.seal('a', 'x')).rejects.toThrow('device locked');

  const [first, second] = await Promise.all([sealer.seal('a', 'x'), sealer.seal('b', 'y')]);
  expect(get).toHaveBeenCalledTimes(2);
  await expect(newSealer().open(first, 'x')).resolves.toBe('a');
  await expect(newSealer().open(second, 'y')).resolves.toBe('b');
  get.mockRestore();
});
