import type { DataTag, QueryClient, QueryKey } from '@tanstack/react-query';
import type { StillSo } from '../../api/request';
import { reviewSnapshot } from '../decide/reviewChecks';
import type { SentForm } from '../form/sentForm';
import { areRead, readAgain } from '../read/readAgain';
import { NothingSent } from './NothingSent';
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

const COLLEAGUES = [
  'Somebody has changed this meanwhile, so nothing was sent.',
  'Check it and send again.',
];
const MAY_BE_OWN = [
  'This has changed since, perhaps by what you did last, so nothing more was sent.',
  'Check it before you send again.',
];

/**
 * Reads again what a write rests on, and ends it where that isn't as the worker saw it: in a form when they made
 * their first change, else now.
 * @param isRepeat The last sending was never answered: what has changed may be the worker's own.
 */
export async function holdToSeen<Input>(
  queries: QueryClient,
  { read, see, changed }: AsSeen<unknown, Input>,
  input: Input,
  form?: SentForm,
  isRepeat = false,
): Promise<void> {
  const screen = () => queries.getQueryData(read.queryKey);
  const seen = form?.seenOf(read);
  const before = seen?.data ?? screen();
  await readAgain(queries, [read]);
  const now = screen();
  if (before === undefined || now === undefined || !areRead(queries, [read])) {
    throw new NothingSent(UNREADABLE);
  }
  const [was, is] = [see(before as never, input), see(now as never, input)];
  if (reviewSnapshot(was) === reviewSnapshot(is)) return;
  // It is on the screen now: the next press is made on it.
  form?.looked();
  const mayBeOwn = isRepeat || seen?.mayBeOwn;
  const [so, then] = mayBeOwn ? MAY_BE_OWN : COLLEAGUES;
  // One that a colleague has dealt with has mostly left its list.
  const words = [so, whatChanged(was, is), is === undefined ? 'It is no longer here.' : then];
  throw new NothingSent(mayBeOwn || !changed ? words.filter(Boolean).join(' ') : changed);
}
