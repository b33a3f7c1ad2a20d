import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import { readAgain } from '../read/readAgain';

/** A change of the worker's own. Who holds a moment keeps only what has come since. */
interface Moment {
  next?: Moment;
  read?: string;
  before?: unknown;
  after?: unknown;
}

/** What a worker knew of the service when they began to type, or pressed. */
export interface Began {
  /** What the screens had, by read. */
  stood: ReadonlyMap<string, unknown>;
  since: Moment;
}

interface Journal {
  last: Moment;
  /** Readings that will show what the worker has just changed. */
  coming: Map<string, Promise<void>>;
}

const journals = new WeakMap<QueryClient, Journal>();

function journalOf(queries: QueryClient): Journal {
  const known = journals.get(queries) ?? { last: {}, coming: new Map() };
  journals.set(queries, known);
  return known;
}

/** @param reads What is to be written rests on these; nothing else is kept in memory. */
export function beginNow(queries: QueryClient, reads: Iterable<string>): Began {
  const cache = queries.getQueryCache();
  const stood = new Map([...reads].map((read) => [read, cache.get(read)?.state.data]));
  return { stood, since: journalOf(queries).last };
}

export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify([one]) === JSON.stringify([other]);

/** What moves by itself with every reading, such as "age_ms" and "generated_at". */
const RUNNING = /(^|_)age_ms$|^generated_at$/;

const standing = (value: unknown): string =>
  JSON.stringify([value], (key, one) => (RUNNING.test(key) ? undefined : one));

/** The same of what the service answered. */
export const isStillSo = (one: unknown, other: unknown): boolean =>
  one === other || standing(one) === standing(other);

/**
 * What a worker knows of a read: what they had when they began, with what they have changed themselves since. Where it
 * came only later, what stands there now; nothing where it was never read.
 * @param isPress They pressed its button, so it was there: that it has gone since is no doing of their last step beside it.
 */
export function knownOf<Seen>(
  queries: QueryClient,
  { stood, since }: Began,
  { queryKey }: { queryKey: QueryKey },
  see: (data: unknown) => Seen,
  isPress = false,
): { is: Seen } | undefined {
  const read = hashKey(queryKey);
  const first = stood.get(read);
  if (__DEV__ && !stood.size)
    throw new Error(`Nobody told the form beforehand that it rests on ${read}.`);
  if (first === undefined) {
    const now = queries.getQueryData(queryKey);
    return now === undefined ? undefined : { is: see(now) };
  }
  let is = see(first);
  for (let moment = since.next; moment; moment = moment.next) {
    if (moment.read !== read || !isStillSo(is, see(moment.before))) continue;
    const after = see(moment.after);
    if (after !== undefined || !isPress) is = after;
  }
  return { is };
}

/**
 * A write of the worker's own went through.
 * @param before The answer to the look right before it: what stood otherwise, somebody else has changed.
 * @param isRead Ends once the next answer is there.
 */
export function noteOwnChange(
  queries: QueryClient,
  { queryKey }: { queryKey: QueryKey },
  before: unknown,
  isRead: Promise<unknown>,
): void {
  const journal = journalOf(queries);
  const read = hashKey(queryKey);
  const noted = isRead.then(() => {
    const state = queries.getQueryState(queryKey);
    if (state?.status === 'success' && before !== undefined) {
      journal.last.next = { read, before, after: state.data };
      journal.last = journal.last.next;
    }
    if (journal.coming.get(read) === noted) journal.coming.delete(read);
  });
  journal.coming.set(read, noted);
}

/**
 * What a press waits for before it looks: the reading after the worker's own last change, since a later one may have a
 * colleague's too, or the first one of all. Nothing without.
 */
export function readingToAwait(
  queries: QueryClient,
  read: { queryKey: QueryKey },
): Promise<unknown> | undefined {
  const { data, fetchStatus } = queries.getQueryState(read.queryKey) ?? {};
  return (
    journalOf(queries).coming.get(hashKey(read.queryKey)) ??
    (data === undefined && fetchStatus === 'fetching'
      ? readAgain(queries, [read], false)
      : undefined)
  );
}
