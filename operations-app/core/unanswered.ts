import { deviceStorage, keyTurnsOfAllTabs, mayHaveGoneThrough, withDeadline } from '@vemora/ui';
import { ApiError } from './apiError';
import { contentHash } from './contentHash';
import { NothingSent } from './NothingSent';
import { captureSessionGuard, getOwner } from './serviceAccess';

// What was sent and never answered, so that nothing is done twice unasked. It outlives forms, screens and reloads.

interface Sent {
  /** Whoever sends the same thing later means another one. */
  until: number;
  /** By which the service knows a repeat. */
  key?: string;
}

type AllSent = Record<string, Sent>;

const ENTRY = 'vemora_ops_sent_keys';
const KEPT_MS = 24 * 3_600_000;
/** A device's storage that hangs keeps no write back. */
const LONGEST_STORAGE_MS = 500;

const CHECK_FIRST =
  'The last one may have gone through, so nothing was sent. Check that first, and send again only if it is missing.';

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

/** Notes a content as sent, or as settled, and gives what was known of it. Other tabs change theirs. */
async function note(name: string, next: Sent | undefined): Promise<Sent | undefined> {
  const work = async () => {
    const all = unwritten ?? (await stored());
    const { [name]: before, ...others } = Object.fromEntries(
      Object.entries(all).filter(([, { until }]) => Date.now() < until),
    );
    const sent = next ? { ...others, [name]: next } : others;
    const write = deviceStorage.setItem(ENTRY, JSON.stringify(sent)).then(() => true);
    unwritten = (await inTime(write)) ? undefined : sent;
    return { before };
  };
  return ((await inTime(inTurn(ENTRY, work), 3 * LONGEST_STORAGE_MS)) ?? (await work())).before;
}

/** After what was never answered, the record that it was for may have another one. */
const VERSION = /^(expected|reviewed)_?[A-Z]|^expected_|[vV]ersion$/;

const nameOf = (content: unknown): string =>
  contentHash(
    JSON.stringify([getOwner(), content], (key, value) => (VERSION.test(key) ? undefined : value)),
  );

/** What was lost with a failure. */
const lost = new WeakMap<object, string>();

/** Its worker has been told otherwise that something may have changed, and sends on knowingly. */
export async function isTold(failure: unknown): Promise<void> {
  const name = failure instanceof Error && lost.get(failure);
  if (name) await note(name, undefined);
}

/**
 * Sends what the service wouldn't know again. Where the same was never answered, its worker is told once, and has
 * checked when they press again.
 * @param content What it does: to whom, and how much.
 * @param key By which the service knows a second one of the same; then it goes out at once.
 */
export async function sendOnce<Answer>(
  content: unknown,
  send: () => Promise<Answer>,
  key?: string,
): Promise<Answer> {
  const name = nameOf(content);
  const sameAccount = captureSessionGuard();
  const earlier = await note(name, { until: Date.now() + KEPT_MS, key });
  if (earlier && (!key || key !== earlier.key)) {
    await note(name, undefined);
    throw new NothingSent(CHECK_FIRST);
  }
  try {
    const answer = await send();
    note(name, undefined);
    return answer;
  } catch (error) {
    const wasCutShort = !(error instanceof ApiError) && !sameAccount();
    if (wasCutShort || mayHaveGoneThrough(error)) lost.set(error as Error, name);
    else note(name, undefined);
    throw error;
  }
}
