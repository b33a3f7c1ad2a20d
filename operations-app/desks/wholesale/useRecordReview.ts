import {
  type DataTag,
  type QueryKey,
  type UseQueryResult,
  useQueryClient,
} from '@tanstack/react-query';
import { useState } from 'react';
import { useReview } from '../../desk-kit/decide/useReview';
import { isSettled } from '../../desk-kit/read/isSettled';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';
import { UNREADABLE } from '../../desk-kit/write/asSeen';
import { NothingSent } from '../../desk-kit/write/NothingSent';
import { useWrite } from '../../desk-kit/write/useWrite';

interface Options<Row, Seen, Decision> {
  /** The list on the screen, and how it is read. */
  list: UseQueryResult<Row[]>;
  read: { queryKey: DataTag<QueryKey, Row[], Error> };
  idOf: (row: Row) => string;
  /** What a decision rests on, such as the record's version. */
  see: (row: Row) => Seen;
  send: (decision: Decision) => Promise<unknown>;
  done: (answer: unknown, decision: Decision) => string;
  refresh: ReadFamily;
}

export type RecordReview<Decision, Seen = unknown> = ReturnType<
  typeof useRecordReview<never, Seen, Decision>
>;

interface Sent<Decision> {
  decision: Decision;
  /** Why nothing goes out. */
  heldBy?: string;
}

const gone = (typed: string) =>
  `Somebody else was faster: this has changed, and nothing was sent. You had typed: “${typed.trim()}”`;

/** Decisions on the records of a list, of which one is under review at a time. */
export function useRecordReview<Row, Seen, Decision>({
  list,
  read,
  idOf,
  see,
  send,
  done,
  refresh,
}: Options<Row, Seen, Decision>) {
  const rowOf = (rows: readonly Row[], id: string) => rows.find((row) => idOf(row) === id);
  const { reviewed, standing, lookAgain, begin, end } = useReview({
    read,
    // In an object, so that a record that lacks its version still counts as there.
    see: (rows: Row[], id: string) => {
      const row = rowOf(rows, id);
      return row && { of: see(row) };
    },
  });
  const queries = useQueryClient();
  const write = useWrite({
    // The service holds a decision to the version or the time that was seen.
    send: ({ decision, heldBy }: Sent<Decision>) => {
      if (heldBy) throw new NothingSent(heldBy);
      return send(decision);
    },
    done: (answer, { decision }) => done(answer, decision),
    refresh: [refresh],
    refreshAlways: true,
  });
  const [latestId, setLatestId] = useState<string>();
  const openId = reviewed?.choice;
  const isOpen = openId !== undefined && rowOf(list.data ?? [], openId) !== undefined;
  return {
    openId,
    /** What stood there when the review was opened. */
    seen: reviewed?.seen?.of,
    changed: standing === 'changed',
    /** Nothing can be decided on while the list is read again. */
    held: write.busy || !isSettled(list),
    write,
    /** For the list: beside the open record its outcome is told already. */
    told: { about: latestId, of: isOpen || list.isError ? [] : ([write] as const) },
    /** For above the list, when that can't be read. */
    elsewhere: list.isError ? ([write] as const) : [],
    toggle: (id: string) => {
      write.clear();
      setLatestId(id);
      if (id === openId) end();
      else begin(id);
    },
    close: end,
    decide: async (decision: Decision) => {
      if (await write.run({ decision })) end();
    },
    /**
     * The same for a decision that rests on what was seen when the review began.
     * @param typed Given back where a colleague was faster and the record has left the list with its form.
     */
    decideAsSeen: async (decision: Decision, typed: string) => {
      const now = await lookAgain();
      const isThere =
        openId !== undefined && rowOf(queries.getQueryData(read.queryKey) ?? [], openId);
      // Beside the record, its form says so itself.
      if (now === 'changed' && isThere) return;
      const heldBy =
        now === 'unchanged' ? undefined : now === 'unreadable' ? UNREADABLE : gone(typed);
      if (await write.run({ decision, heldBy })) end();
    },
  };
}
