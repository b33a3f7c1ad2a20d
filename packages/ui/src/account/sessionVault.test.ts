import { memoryStore } from '../offline/memoryStore';
import type { SecureStore } from '../platform/secureStore';
import { heldAnswer } from '../testing/heldAnswer';
import { createSessionVault } from './sessionVault';

const KEY = 'vemora ops/session';
const ENTRY = 'vemora_ops_session';
const MARKER = `${KEY}.signed-out`;

function device() {
  const plain = new Map<string, string>();
  const safe = new Map<string, string>();
  const secure: jest.Mocked<SecureStore> = {
    get: jest.fn(async (key) => safe.get(key) ?? null),
    set: jest.fn<Promise<void>, Parameters<SecureStore['set']>>(async (key, value) => {
      safe.set(key, value);
    }),
    remove: jest.fn(async (key) => {
      safe.delete(key);
    }),
  };
  return { plain, safe, secure, storage: memoryStore(plain) };
}

function strictVault() {
  const parts = device();
  const options = { strict: true, preventRestoreAfterRemove: true, secure: parts.secure };
  return { ...parts, vault: createSessionVault(KEY, parts.storage, options) };
}

describe('strict', () => {
  test('keeps a session in the secure store alone, until it is removed', async () => {
    const { vault, plain, safe, secure } = strictVault();
    await vault.set('session');
    expect([...safe]).toEqual([[ENTRY, 'session']]);
    expect(secure.set).toHaveBeenCalledWith(ENTRY, 'session', 'whileUnlocked');
    expect(plain.size).toBe(0);
    await expect(vault.get()).resolves.toBe('session');
    await vault.remove();
    expect(safe.size).toBe(0);
    expect([...plain]).toEqual([[MARKER, '1']]);
  });

  test('moves a session from before the vault into the secure store', async () => {
    const { vault, plain, safe } = strictVault();
    plain.set(KEY, 'earlier');
    await expect(vault.get()).resolves.toBe('earlier');
    expect([...safe]).toEqual([[ENTRY, 'earlier']]);
    expect(plain.size).toBe(0);
  });

  test('a write that reads back differently fails and leaves nothing to restore', async () => {
    const { vault, secure } = strictVault();
    await vault.set('first');
    secure.get.mockResolvedValueOnce('garbled');
    await expect(vault.set('second')).rejects.toThrow('Secure storage could not be verified.');
    await expect(vault.get()).resolves.toBeNull();
    await vault.set('third');
    await expect(vault.get()).resolves.toBe('third');
  });

  test('a removal that fails is reported, yet the session never comes back', async () => {
    const { vault, secure, storage, safe } = strictVault();
    await vault.set('session');
    storage.removeItem = () => Promise.reject(new Error('plain store'));
    secure.remove.mockRejectedValueOnce(new Error('secure store'));
    await expect(vault.remove()).rejects.toThrow('secure store');
    expect(safe.size).toBe(1);
    await expect(vault.get()).resolves.toBeNull();
  });

  test('works in the order called, however long a step takes', async () => {
    const { vault, secure, safe } = strictVault();
    const { answer, give: finishWriting } = heldAnswer<void>();
    secure.set.mockImplementationOnce(async (key, value) => {
      await answer;
      safe.set(key, value);
    });
    const written = vault.set('session');
    const removed = vault.remove();
    await new Promise(process.nextTick);
    finishWriting();
    await Promise.all([written, removed]);
    expect(safe.size).toBe(0);
  });

  test('refuses to work without a secure store', async () => {
    const vault = createSessionVault(KEY, memoryStore(), { strict: true, secure: null });
    for (const work of [vault.get, () => vault.set('session'), vault.remove]) {
      await expect(work()).rejects.toThrow('Secure storage is unavailable.');
    }
  });
});

describe('not strict', () => {
  test('an earlier session moves to the secure store, or stays where it is when that fails', async () => {
    const { storage, secure, plain, safe } = device();
    const vault = createSessionVault(KEY, storage, { secure });
    plain.set(KEY, 'earlier');
    secure.get.mockRejectedValueOnce(new Error('locked'));
    secure.set.mockRejectedValueOnce(new Error('full'));
    await expect(vault.get()).resolves.toBe('earlier');
    expect(plain.get(KEY)).toBe('earlier');
    await expect(vault.get()).resolves.toBe('earlier');
    expect(plain.size).toBe(0);
    expect([...safe]).toEqual([[ENTRY, 'earlier']]);
  });

  test('an older session is not left behind by a newer one', async () => {
    const { storage, secure, plain } = device();
    const vault = createSessionVault(KEY, storage, { secure });
    plain.set(KEY, 'older account');
    await vault.set('newer account');
    secure.get.mockRejectedValueOnce(new Error('locked'));
    await expect(vault.get()).resolves.toBeNull();
  });

  test('without a secure store the plain one serves', async () => {
    const { storage, plain } = device();
    const vault = createSessionVault(KEY, storage, { secure: null });
    await vault.set('session');
    expect([...plain]).toEqual([[KEY, 'session']]);
    await expect(vault.get()).resolves.toBe('session');
    await vault.remove();
    await expect(vault.get()).resolves.toBeNull();
  });
});
