import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import { readAgain } from '../read/readAgain';

/** Told of one read, in the order in which it happened. Who holds a moment keeps only what has come since. */
interface Moment {
  next?: Moment;
  read?: string;
  /** What a write of the worker's own has changed; nothing of a first reading, which nobody saw before. */
  before?: unknown;
  after?: unknown;
}

/** What a worker knew of the service when they began to type, or pressed. */
export interface Began {
  /** What the screens had, by read; nothing where nobody knows. */
  stood?: ReadonlyMap<string, unknown>;
  since: Moment;
}

/** Of a stored value that was typed before its form was opened: what stood there then isn't known any more. */
export const LONG_AGO: Began = { since: {} };

interface Journal {
  last: Moment;
  /** Readings that will show what the worker has just changed. */
  coming: Map<string, Promise<void>>;
}

const journals = new WeakMap<QueryClient, Journal>();

function journalOf(queries: QueryClient): Journal {
  const known = journals.get(queries);
  if (known) return known;
  const journal: Journal = { last: {}, coming: new Map() };
  journals.set(queries, journal);
  queries.getQueryCache().subscribe((event) => {
    const isFirst = event.query.state.dataUpdateCount === 1;
    if (event.type === 'updated' && event.action.type === 'success' && isFirst) {
      happened(journal, { read: event.query.queryHash, after: event.query.state.data });
    }
  });
  return journal;
}

function happened(journal: Journal, moment: Moment): void {
  journal.last.next = moment;
  journal.last = moment;
}

export function beginNow(queries: QueryClient): Began {
  const stood = new Map<string, unknown>();
  for (const { queryHash, state } of queries.getQueryCache().getAll()) {
    if (state.data !== undefined) stood.set(queryHash, state.data);
  }
  return { stood, since: journalOf(queries).last };
}

export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify([one]) === JSON.stringify([other]);

/** What a worker knows of a read: what they had when they began, with what they have changed themselves since. */
export function knownOf<Seen>(
  { stood, since }: Began,
  { queryKey }: { queryKey: QueryKey },
  see: (data: unknown) => Seen,
): { is: Seen } | undefined {
  const read = hashKey(queryKey);
  const first = stood?.get(read);
  let known = first === undefined ? undefined : { is: see(first) };
  for (let moment = since.next; moment; moment = moment.next) {
    if (moment.read !== read) continue;
    const isOwn = known && moment.before !== undefined && isSame(known.is, see(moment.before));
    if (!known || isOwn) known = { is: see(moment.after) };
  }
  return known;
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
  isRead: Promise<void>,
): void {
  const journal = journalOf(queries);
  const read = hashKey(queryKey);
  const noted = isRead.then(() => {
    const state = queries.getQueryState(queryKey);
    if (state?.status === 'success') happened(journal, { read, before, after: state.data });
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
): Promise<void> | undefined {
  const { data, fetchStatus } = queries.getQueryState(read.queryKey) ?? {};
  return (
    journalOf(queries).coming.get(hashKey(read.queryKey)) ??
    (data === undefined && fetchStatus === 'fetching'
      ? readAgain(queries, [read], false)
      : undefined)
  );
}
