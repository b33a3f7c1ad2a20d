/*
 * Runs the sealed store over a memory store with a sealer whose output can be read, so a test can
 * compare what stands in raw storage with what the store gives back. The raw store and the sealed
 * one share the same entries; writing to the raw one plays the part of earlier plain data or of
 * another tab. Delays set before a call decide which seal is slow. The last test uses a real
 * AES-GCM key instead.
 */
import { webcrypto } from 'node:crypto';
import { memoryStore } from './memoryStore';
import { sealedStore } from './sealedStore';
import { sealPlainValues } from './sealMigration';
import { webKeySealer } from './webKeySealer';

/**
 * Delays in milliseconds, used up in the order in which seals begin; once the list is empty a seal
 * waits 0.
 */
let takes: number[] = [];
/** Seals legibly; each seal takes the next of the given times. */
const sealer = {
  prefix: 'sealed:',
  async seal(text: string, context: string) {
    await new Promise((resolve) => setTimeout(resolve, takes.shift() ?? 0));
    if (text === 'unsealable') throw new Error('no key');
    return `sealed:${context}:${text}`;
  },
  async open(sealed: string, context: string) {
    const start = `sealed:${context}:`;
    // The context is part of the text, so a value moved to another key fails here as a real
    // sealer's would.
    if (!sealed.startsWith(start)) throw new Error('sealed under another key');
    return sealed.slice(start.length);
  },
};

beforeEach(() => {
  takes = [];
});

test('every write is sealed under its key; plain values from before still read', async () => {
  const raw = memoryStore(new Map([['old', 'plain']]));
  const store = sealedStore(raw, sealer);
  await store.setItem('a', 'one');
  await store.multiSet?.([
    ['b', 'two'],
    ['c', 'three'],
  ]);
  expect(await raw.getItem('a')).toBe('sealed:a:one');
  expect(await raw.getItem('c')).toBe('sealed:c:three');
  expect(await store.getItem('b')).toBe('two');
  expect(await store.getItem('old')).toBe('plain');
  expect(await store.getItem('none')).toBeNull();

  // The value of a is copied under b: it still looks sealed, but opening it expects sealed:b: at
  // the start and throws.
  await raw.setItem('b', 'sealed:a:one');
  await expect(store.getItem('b')).rejects.toThrow();
  expect(await sealedStore(raw, sealer, 'ol').getItem('old')).toBeNull();
});

test('a slow seal is not overtaken by a later write, removal or read', async () => {
  const raw = memoryStore();
  const store = sealedStore(raw, sealer);
  // The first seal takes 20 ms and the second 0, so without turns the second would be written
  // first and then be overwritten by the first.
  takes = [20, 0];
  const written = [store.setItem('a', 'first'), store.setItem('a', 'second')];
  expect(await store.getItem('a')).toBe('second');
  await Promise.all(written);

  takes = [20];
  await Promise.all([store.setItem('a', 'third'), store.removeItem('a')]);
  expect(await raw.getItem('a')).toBeNull();
});

test('sealing old values keeps newer ones and counts what it had to leave', async () => {
  const raw = memoryStore(
    new Map([
      ['app_a', 'old'],
      ['app_b', 'old'],
      ['app_c', 'old'],
      ['app_d', 'unsealable'],
      ['other', 'old'],
    ]),
  );
  const store = sealedStore(raw, sealer);
  // Only the first seal, that of app_a, is slow. The two writes below fall into that gap: app_a
  // changes in raw storage behind the turns, and app_b is sealed before the migration reaches it.
  // So only app_c counts as migrated, and app_d, whose seal throws, as remaining.
  takes = [20];
  const migration = sealPlainValues(store, 'app_');
  await new Promise((resolve) => setTimeout(resolve, 5));
  await raw.setItem('app_a', 'written by another tab');
  await store.setItem('app_b', 'new');
  expect(await migration).toEqual({ migrated: 1, remaining: 1 });
  expect(await raw.getItem('app_a')).toBe('written by another tab');
  expect(await store.getItem('app_b')).toBe('new');
  expect(await raw.getItem('app_c')).toBe('sealed:app_c:old');
  expect(await raw.getItem('other')).toBe('old');
});

test("a browser's own key seals too", async () => {
  const key = await webcrypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const browserSealer = webKeySealer(async () => key);
  const sealed = await browserSealer.seal('ugali 😀', 'a');
  expect(sealed.startsWith(browserSealer.prefix)).toBe(true);
  await expect(browserSealer.open(sealed, 'a')).resolves.toBe('ugali 😀');
  await expect(browserSealer.open(sealed, 'b')).rejects.toThrow();
});
