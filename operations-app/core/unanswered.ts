import { deviceStorage, keyTurnsOfAllTabs, mayHaveGoneThrough, withDeadline } from '@vemora/ui';
import { ApiError } from './apiError';
import { NothingSent } from './NothingSent';
import { captureSessionGuard, getOwner } from './serviceAccess';

// What was sent and never answered, so that nothing is done twice unasked. It outlives forms, screens and reloads.

/** Gives the key of a content; every call with the same content gives the same until it has arrived. */
export type KeyFor = (...content: unknown[]) => Promise<string>;

/** The list in which a content shows once it has arrived. */
export interface Listed {
  /** How many in it say the same, as it was read last. */
  count: () => number;
  /** The same, after reading it once more. */
  countAgain: () => Promise<number>;
}

interface Sent {
  at: number;
  /** By which the service knows a repeat. */
  key?: string;
  /** How many that say the same stood in its list before. */
  stood?: number;
  /** The page may be loaded again before its text has left the device. */
  isAnswered?: true;
}

type AllSent = Record<string, Sent>;

const ENTRY = 'vemora_ops_sent_keys';
const HOUR_MS = 3_600_000;
/** Whoever sends the same thing later than that means another one. */
const KEPT_MS = { answered: 10_000, withKey: 2 * HOUR_MS, withoutKey: 24 * HOUR_MS };
/** A device's storage that hangs keeps no write back. */
const LONGEST_STORAGE_MS = 500;

const STANDS_ALREADY =
  'The last one went through after all and stands there already, so nothing was sent. Send again only if you mean a second one.';
const CHECK_FIRST =
  'The last one may have gone through, so nothing was sent. Check that first, and send again only if it is missing.';

const newKey = (): string => `${Date.now()}:${Math.random().toString(36).slice(2)}`;

/** What the storage didn't take. */
let unwritten: AllSent | undefined;

const inTurn = keyTurnsOfAllTabs();

function isRecent({ at, key, isAnswered }: Sent): boolean {
  const kept = key ? KEPT_MS.withKey : KEPT_MS.withoutKey;
  return Date.now() - at < (isAnswered ? KEPT_MS.answered : kept);
}

const inTime = <Value>(
  work: Promise<Value>,
  longest = LONGEST_STORAGE_MS,
): Promise<Value | undefined> =>
  withDeadline(work, longest, 'The storage took too long.').catch(() => undefined);

async function stored(): Promise<AllSent> {
  const text = await inTime(deviceStorage.getItem(ENTRY));
  try {
    return (text && JSON.parse(text)) || {};
  } catch {
    return {};
  }
}

/** Other tabs change them too: what has arrived there is another one here as well. */
async function change<Value>(next: (sent: AllSent) => Value): Promise<Value> {
  const work = async () => {
    const all = unwritten ?? (await stored());
    const sent = Object.fromEntries(Object.entries(all).filter(([, one]) => isRecent(one)));
    const value = next(sent);
    const write = deviceStorage.setItem(ENTRY, JSON.stringify(sent)).then(() => true);
    unwritten = (await inTime(write)) ? undefined : sent;
    return { value };
  };
  return ((await inTime(inTurn(ENTRY, work), 3 * LONGEST_STORAGE_MS)) ?? (await work())).value;
}

/** After what was never answered, the record that it was for may have another one. */
const VERSION = /^(expected|reviewed)_?[A-Z]|^expected_|[vV]ersion$/;

/** The content itself isn't kept on the device: it may be about money and people. */
function nameOf(content: unknown): string {
  const text = JSON.stringify([getOwner(), content], (key, value) =>
    VERSION.test(key) ? undefined : value,
  );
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

const forget = (names: readonly string[]): Promise<void> =>
  change((sent) => {
    for (const name of names) delete sent[name];
  });

/** Of what was answered in this page: the same is another one from now on. */
const answered = new Set<string>();

function noteAnswered(names: readonly string[]): Promise<void> {
  for (const name of names) answered.add(name);
  return change((sent) => {
    for (const name of names) sent[name] = { ...sent[name], at: Date.now(), isAnswered: true };
  });
}

/** The keys that one write asks for. */
export function keysOfWrite(make = newKey) {
  const asked = new Set<string>();
  return {
    keyFor: (async (...content) => {
      const name = nameOf(content);
      asked.add(name);
      const isAnother = answered.delete(name);
      return change((sent) => {
        const { at = Date.now(), key = make() } = (!isAnother && sent[name]) || {};
        sent[name] = { at, key };
        return key;
      });
    }) as KeyFor,
    /** It has arrived: the same content is another one from now on. */
    arrived: async () => {
      if (asked.size) await noteAnswered([...asked]);
    },
  };
}

/** A request that begins now belongs to a content that was looked for as a whole. */
let isLookedFor = false;

function lookedFor<Value>(begin: () => Value): Value {
  isLookedFor = true;
  try {
    return begin();
  } finally {
    isLookedFor = false;
  }
}

/**
 * Sends what the service wouldn't know again. Where the same was never answered, it goes out only if it isn't in its
 * list; without a list its worker is told once, and has checked when they press again.
 */
export async function sendOnce<Answer>(
  content: unknown,
  send: () => Promise<Answer>,
  listed?: Listed,
): Promise<Answer> {
  if (isLookedFor) return send();
  const name = nameOf(content);
  const sameAccount = captureSessionGuard();
  const isAnother = answered.delete(name);
  const earlier = await change((sent) => {
    const before = isAnother ? undefined : sent[name];
    sent[name] = { at: Date.now(), stood: before?.stood ?? listed?.count() };
    return before;
  });
  const standsAlready =
    earlier && listed && (await listed.countAgain()) > (earlier.stood ?? 0) && STANDS_ALREADY;
  const told = standsAlready || (earlier && !listed && CHECK_FIRST);
  if (told) {
    // Who presses once more means it.
    await forget([name]);
    throw new NothingSent(told);
  }
  try {
    const answer = await lookedFor(send);
    noteAnswered([name]);
    return answer;
  } catch (error) {
    const wasCutShort = !(error instanceof ApiError) && !sameAccount();
    if (!wasCutShort && !mayHaveGoneThrough(error)) forget([name]);
    throw error;
  }
}
