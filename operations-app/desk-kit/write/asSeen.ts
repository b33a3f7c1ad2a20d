import { type DataTag, hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import type { StillSo } from '../../api/request';
import { NothingSent } from '../../core/NothingSent';
import type { SentForm } from '../form/sentForm';
import { readAgain } from '../read/readAgain';
import { beginNow, isStillSo, knownOf, readingToAwait } from '../typing/began';
import { whatChanged } from './whatChanged';

/** What a write rests on, and the read that shows it. */
export interface AsSeen<Still, Input> {
  read: { queryKey: QueryKey };
  see: (data: never, input: Input) => unknown;
  /** What is said instead of the usual words when it has changed. */
  changed?: string;
  /** Only in the types: what the service's functions ask for. */
  gives?: Still;
}

/**
 * For the `restsOn` of a write. What `see` takes from the read must be the same right before the write as the
 * worker saw it: the values that are replaced, or of a list the record that is decided.
 */
export const asSeen = <Data, Input = unknown>(
  read: { queryKey: DataTag<QueryKey, Data, Error> },
  see: (data: Data, input: Input) => unknown,
): AsSeen<StillSo, Input> => ({ read, see });

/** Only here and for decisions: somebody has looked. */
export const STILL_SO = {} as StillSo;

export const UNREADABLE =
  'Could not check whether this has changed meanwhile. Nothing was sent: try again.';
const CHANGED = 'This has changed meanwhile, so nothing was sent.';

/**
 * Reads again what a write rests on, and ends it where that isn't as the worker knows it: from when they began with
 * its form, else from now on.
 */
export async function holdToSeen<Input>(
  queries: QueryClient,
  { read, see, changed }: AsSeen<unknown, Input>,
  input: Input,
  form?: SentForm,
): Promise<void> {
  const seeIn = (data: unknown) => see(data as never, input);
  const isPress = !form?.began.length;
  const began = isPress ? [beginNow(queries, [hashKey(read.queryKey)])] : form.began;
  const coming = readingToAwait(queries, read);
  if (coming) await coming;
  // Before the look itself, which nobody has seen yet.
  const known = began.map((one) => knownOf(queries, one, read, seeIn, isPress));
  const isRead = await readAgain(queries, [read]);
  const data = queries.getQueryData(read.queryKey);
  if (data === undefined || !isRead) throw new NothingSent(UNREADABLE);
  const is = seeIn(data);
  const old = known.findIndex((one) => !one || !isStillSo(one.is, is));
  if (old < 0) return;
  // It is on the screen now: the next press is made on it.
  form?.looked();
  const was = known[old];
  if (!was) throw new NothingSent(UNREADABLE);
  // One that a colleague has dealt with has mostly left its list.
  const then = is === undefined ? 'It is no longer here.' : 'Check it and send again.';
  throw new NothingSent(
    changed ?? [CHANGED, whatChanged(was.is, is), then].filter(Boolean).join(' '),
  );
}
