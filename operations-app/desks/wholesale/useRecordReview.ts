import type { DataTag, QueryKey, UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { useReview } from '../../desk-kit/decide/useReview';
import { isSettled } from '../../desk-kit/read/isSettled';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';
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
  const write = useWrite({
    // The service holds a decision to the version or the time that was seen.
    send: (decision: Decision) => send(decision),
    done,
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
      if (await write.run(decision)) end();
    },
    /** The same for a decision that rests on what was seen when the review began. */
    decideAsSeen: async (decision: Decision) => {
      if ((await lookAgain()) === 'unchanged' && (await write.run(decision))) end();
    },
  };
}
