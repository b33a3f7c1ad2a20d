import { type DataTag, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { NothingSent } from '../../core/NothingSent';
import { sendOnce } from '../../core/unanswered';
import { areRead, readAgain } from '../read/readAgain';

const UNREADABLE =
  'Could not check whether the last one went through. Nothing was sent: try again.';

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

  return <Answer>(
    content: unknown,
    alike: (data: Data) => readonly unknown[],
    send: () => Promise<Answer>,
  ): Promise<Answer> => {
    const count = () => {
      const data = read && queries.getQueryData<Data>(read.queryKey);
      return data === undefined ? 0 : alike(data).length;
    };
    const countAgain = async () => {
      const reads = read ? [read] : [];
      await readAgain(queries, reads);
      if (!areRead(queries, reads)) throw new NothingSent(UNREADABLE);
      return count();
    };
    const listed = read && { count, countAgain };
    return sendOnce([read?.queryKey, content], send, listed);
  };
}
