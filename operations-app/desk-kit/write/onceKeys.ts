import { deviceStorage, keyTurnsOfAllTabs, withDeadline } from '@vemora/ui';

/** Gives the key of a content; every call with the same content gives the same until it has arrived. */
export type KeyFor = (...content: unknown[]) => Promise<string>;

const ENTRY = 'vemora_ops_sent_keys';
/** Whoever sends the same thing later than that means another one. */
const KEPT_MS = 2 * 3_600_000;
/** A device's storage that hangs keeps no write back. */
const LONGEST_STORAGE_MS = 500;

const newKey = (): string => `${Date.now()}:${Math.random().toString(36).slice(2)}`;

type Keys = Record<string, { key: string; at: number }>;

/** What the storage didn't take, so that a key comes back all the same. */
let unwritten: Keys | undefined;

const inTurn = keyTurnsOfAllTabs();

const recent = (keys: Keys): Keys =>
  Object.fromEntries(Object.entries(keys).filter(([, { at }]) => Date.now() - at < KEPT_MS));

const inTime = <Value>(
  work: Promise<Value>,
  longest = LONGEST_STORAGE_MS,
): Promise<Value | undefined> =>
  withDeadline(work, longest, 'The storage took too long.').catch(() => undefined);

async function stored(): Promise<Keys> {
  const text = await inTime(deviceStorage.getItem(ENTRY));
  try {
    return (text && JSON.parse(text)) || {};
  } catch {
    return {};
  }
}

/** Other tabs change them too: what has arrived there is another one here as well. */
async function change(next: (keys: Keys) => Keys): Promise<Keys> {
  const work = async () => {
    const keys = next(recent(unwritten ?? (await stored())));
    const write = deviceStorage.setItem(ENTRY, JSON.stringify(keys)).then(() => true);
    unwritten = (await inTime(write)) ? undefined : keys;
    return keys;
  };
  return (await inTime(inTurn(ENTRY, work), 3 * LONGEST_STORAGE_MS)) ?? work();
}

/** The content itself isn't kept on the device: it may be about money and people. */
function fingerprint(text: string): string {
  let high = 0x811c9dc5;
  let low = 0x1000193;
  for (let at = 0; at < text.length; at += 1) {
    const code = text.charCodeAt(at);
    high = Math.imul(high ^ code, 0x85ebca6b);
    low = Math.imul(low ^ code, 0xc2b2ae35);
    high ^= low >>> 15;
    low ^= high >>> 13;
  }
  return `${(high >>> 0).toString(36)}${(low >>> 0).toString(36)}${text.length.toString(36)}`;
}

/** The keys that one write asks for. */
export function keysOfWrite(person = '', make = newKey) {
  const asked = new Set<string>();
  return {
    keyFor: async (...content: unknown[]) => {
      const name = fingerprint(JSON.stringify([person, content]));
      asked.add(name);
      const all = await change((keys) => ({
        ...keys,
        [name]: keys[name] ?? { key: make(), at: Date.now() },
      }));
      return all[name]?.key ?? make();
    },
    /** The service knows a repeat by such a key. */
    areAsked: () => asked.size > 0,
    /** It has arrived: the same content is another one from now on. */
    arrived: async () => {
      if (!asked.size) return;
      await change((keys) =>
        Object.fromEntries(Object.entries(keys).filter(([name]) => !asked.has(name))),
      );
    },
  };
}
