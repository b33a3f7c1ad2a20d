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
  /** Whoever sends the same thing later means another one. */
  until: number;
  /** By which the service knows a repeat. */
  key?: string;
  /** How many that say the same stood in its list before. */
  stood?: number;
}

type AllSent = Record<string, Sent>;

const ENTRY = 'vemora_ops_sent_keys';
const HOUR_MS = 3_600_000;
/** Right after an answer the page may be loaded again before the text has left the device. */
const ANSWERED_MS = 10_000;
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
    const sent = Object.fromEntries(
      Object.entries(all).filter(([, { until }]) => Date.now() < until),
    );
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
  let [high, low] = [0x811c9dc5, 0x1000193];
  for (let at = 0; at < text.length; at += 1) {
    high = Math.imul(high ^ text.charCodeAt(at), 0x85ebca6b) ^ (low >>> 15);
    low = Math.imul(low ^ text.charCodeAt(at), 0xc2b2ae35) ^ (high >>> 13);
  }
  return [high >>> 0, low >>> 0, text.length].map((part) => part.toString(36)).join('');
}

/** Of what was answered in this page: the same is another one from now on. */
const answered = new Set<string>();

function noteEnd(names: readonly string[], keptMs = 0): Promise<void> {
  if (keptMs) for (const name of names) answered.add(name);
  return change((sent) => {
    for (const name of names) sent[name] = { ...sent[name], until: Date.now() + keptMs };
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
        const { until = Date.now() + 2 * HOUR_MS, key = make() } = (!isAnother && sent[name]) || {};
        sent[name] = { until, key };
        return key;
      });
    }) as KeyFor,
    /** It has arrived: the same content is another one from now on. */
    arrived: async () => {
      if (asked.size) await noteEnd([...asked], ANSWERED_MS);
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
    sent[name] = { until: Date.now() + 24 * HOUR_MS, stood: before?.stood ?? listed?.count() };
    return before;
  });
  const standsAlready =
    earlier && listed && (await listed.countAgain()) > (earlier.stood ?? 0) && STANDS_ALREADY;
  const told = standsAlready || (earlier && !listed && CHECK_FIRST);
  if (told) {
    // Who presses once more means it.
    await noteEnd([name]);
    throw new NothingSent(told);
  }
  try {
    const answer = await lookedFor(send);
    noteEnd([name], ANSWERED_MS);
    return answer;
  } catch (error) {
    const wasCutShort = !(error instanceof ApiError) && !sameAccount();
    if (!wasCutShort && !mayHaveGoneThrough(error)) noteEnd([name]);
    throw error;
  }
}
