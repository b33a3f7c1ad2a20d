import { type DataTag, hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import { OfflineAuthoritativeActionError } from '@vemora/ui';
import { noteOwnChange } from '../typing/began';
import { refreshFamilies } from './refreshFamilies';

/** Reads in whose place a write has just put its answer. */
const replaced = new Set<string>();

/** Whether a write's answer has taken the place of this read since that was asked last. */
export const wasReplaced = ({ queryKey }: { queryKey: QueryKey }): boolean =>
  replaced.delete(hashKey(queryKey));

/**
 * Puts a record as a write has answered it in place of its last reading. A reading that is under way gives
 * way: it may have begun before the write, and would bring the older record back.
 */
export async function replaceAnswer<Data>(
  queries: QueryClient,
  { queryKey }: { queryKey: DataTag<QueryKey, Data, Error> },
  answer: NoInfer<Data>,
): Promise<void> {
  await queries.cancelQueries({ queryKey, exact: true });
  queries.setQueryData<unknown>(queryKey, answer);
  replaced.add(hashKey(queryKey));
}

/** Whether a write has answered with the whole record: not with nothing, nor without a list that it had. */
function isRecord(answer: unknown, last: unknown): boolean {
  if (typeof answer !== 'object' || !answer) return false;
  if (Array.isArray(answer)) return true;
  const fields = answer as Record<string, unknown>;
  return Object.keys(fields).length > 0 && hasListsOf(fields, last);
}

/** Also in the records within it: only an answer to a reading has its empty lists filled in. */
const hasListsOf = (fields: Record<string, unknown>, last: unknown): boolean =>
  Object.entries(last ?? {}).every(([name, was]) => {
    const is = fields[name];
    if (Array.isArray(was)) return Array.isArray(is);
    const areRecords = [is, was].every((one) => typeof one === 'object' && one);
    return !areRecords || hasListsOf(is as Record<string, unknown>, was);
  });

const versionOf = (record: unknown): number => Number((record as { version?: number })?.version);

/**
 * Sends a write whose answer is the record as it is from then on. Without it the record is read
 * again.
 * @param isVersioned It names the version that stands on the screen: nobody else can have changed it before.
 */
export async function answeredRecord<Data>(
  queries: QueryClient,
  read: { queryKey: DataTag<QueryKey, Data, Error> },
  send: () => Promise<NoInfer<Data>>,
  isVersioned = false,
): Promise<Data> {
  const before = queries.getQueryData(read.queryKey);
  try {
    const answer = await send();
    if (isRecord(answer, before)) {
      await replaceAnswer(queries, read, answer);
      // Between two versions that follow each other nobody else has changed it.
      if (isVersioned || versionOf(answer) === versionOf(before) + 1)
        noteOwnChange(queries, read, before, Promise.resolve());
    } else refreshFamilies(queries, [read.queryKey]);
    return answer;
  } catch (error) {
    // Without a connection nothing was sent, and nothing can be read.
    const wasSent = !(error instanceof OfflineAuthoritativeActionError);
    if (wasSent) refreshFamilies(queries, [read.queryKey]);
    throw error;
  }
}
