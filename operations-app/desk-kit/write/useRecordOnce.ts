import { type DataTag, hashKey, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { mayHaveGoneThrough } from '@vemora/ui';
import { captureSessionGuard } from '../../core/client';
import { areRead, readAgain } from '../read/readAgain';
import { NothingSent } from './NothingSent';

const STANDS_ALREADY =
  'The last one went through after all and stands there already, so nothing was sent. Send again only if you mean a second one.';
const UNREADABLE =
  'Could not check whether the last one went through. Nothing was sent: try again.';
export const NOWHERE_LISTED =
  'The last one may have gone through, so nothing was sent. Check that first, and send again only if it is missing.';

const looksBefore = new WeakSet<object>();

/** Whether it is looked for in its list before it goes out again. */
export const isLookedFor = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && looksBefore.has(error);

/** What was sent and never answered, also after its form was left. */
const unanswered = new Map<string, { stoodBefore: number; isTheirs: () => boolean }>();

/**
 * For what the service records anew each time it is sent, where it takes no key by which it would know a repeat.
 * After a lost answer the same content goes out again only when the list doesn't have it, or when the worker
 * presses once more after being told.
 * @param read The list in which it shows; `undefined` where there is none.
 * @returns Sends a content. `alike` gives the records in the list that say the same.
 */
export function useRecordOnce<Data>(
  read: { queryKey: DataTag<QueryKey, Data, Error> } | undefined,
) {
  const queries = useQueryClient();

  return async <Answer>(
    content: unknown,
    alike: (data: Data) => readonly unknown[],
    send: () => Promise<Answer>,
  ): Promise<Answer> => {
    const standing = () => {
      const data = read && queries.getQueryData<Data>(read.queryKey);
      return data === undefined ? 0 : alike(data).length;
    };
    const name = hashKey([read?.queryKey, content]);
    const known = unanswered.get(name);
    const earlier = known?.isTheirs() ? known : undefined;
    if (earlier && read) {
      await readAgain(queries, [read]);
      if (!areRead(queries, [read])) throw new NothingSent(UNREADABLE);
    }
    if (earlier && (!read || standing() > earlier.stoodBefore)) {
      // Who presses once more has been told.
      unanswered.delete(name);
      throw new NothingSent(read ? STANDS_ALREADY : NOWHERE_LISTED);
    }
    const stoodBefore = earlier?.stoodBefore ?? standing();
    try {
      const answer = await send();
      unanswered.delete(name);
      return answer;
    } catch (error) {
      if (mayHaveGoneThrough(error)) {
        if (typeof error === 'object' && error) looksBefore.add(error);
        unanswered.set(name, { stoodBefore, isTheirs: captureSessionGuard() });
      }
      throw error;
    }
  };
}
