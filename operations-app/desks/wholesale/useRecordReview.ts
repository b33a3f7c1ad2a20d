import type { DataTag, QueryKey, UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import type { StillSo } from '../../api/request';
import { NothingSent } from '../../core/NothingSent';
import { useReview } from '../../desk-kit/decide/useReview';
import type { SentForm } from '../../desk-kit/form/sentForm';
import { givenBack, named } from '../../desk-kit/outcome/outcome';
import { isSettled } from '../../desk-kit/read/isSettled';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';

interface Options<Row, Seen, Decision> {
  /** The list on the screen, and how it is read. */
  list: UseQueryResult<Row[]>;
  read: { queryKey: DataTag<QueryKey, Row[], Error> };
  idOf: (row: Row) => string;
  /** What it is called where an outcome is told away from it. */
  nameOf: (row: Row) => string;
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
  of: { id: string; name: string };
  decision: Decision;
  /** What was typed and chosen for it. */
  form: SentForm;
}

const FASTER = 'Somebody else was faster: this has changed, and nothing was sent.';

/** Decisions on the records of a list, of which one is under review at a time. */
export function useRecordReview<Row, Seen, Decision>({
  list,
  read,
  idOf,
  nameOf,
  see,
  send,
  done,
  refresh,
}: Options<Row, Seen, Decision>) {
  const rowOf = (rows: readonly Row[], id: string) => rows.find((row) => idOf(row) === id);
  const { reviewed, standing, begin, end } = useReview({
    read,
    // In an object, so that a record that lacks its version still counts as there.
    see: (rows: Row[], id: string) => {
      const row = rowOf(rows, id);
      return row && { of: see(row) };
    },
  });
  const [typed, setTyped] = useState<string>();
  const write = useWrite<unknown, Sent<Decision>, StillSo>({
    form: ({ form }) => form,
    of: ({ of }) => of,
    restsOn: {
      ...asSeen(read, (rows: Row[], { of }: Sent<Decision>) => {
        const row = rowOf(rows, of.id);
        return row && see(row);
      }),
      changed: FASTER,
    },
    send: ({ decision }) => send(decision),
    done: (answer, { decision }) => done(answer, decision),
    refresh: [refresh],
    refreshAlways: true,
  });
  const openId = reviewed?.choice;
  const isOpen = openId !== undefined && rowOf(list.data ?? [], openId) !== undefined;
  const { outcome } = write;
  const changed = standing === 'changed';
  /** Away from its review it gives back what was typed there. */
  const away = outcome?.error ? givenBack(outcome, typed) : outcome;
  return {
    openId,
    /** What stood there when the review was opened. */
    seen: reviewed?.seen?.of,
    changed,
    /** Nothing can be decided on while the list is read again. */
    held: write.busy || !isSettled(list),
    busy: write.busy,
    /** For beside the record, where its review says itself that it has changed. */
    outcome: changed && outcome?.error instanceof NothingSent ? undefined : outcome,
    /** For the list: beside the open record its outcome is told already. */
    told: { outcome: isOpen || list.isError ? away && { ...away, text: undefined } : away },
    /** For above the list, when that can't be read. */
    elsewhere: { outcome: list.isError && away ? named(away.record ?? '', away) : undefined },
    toggle: (id: string) => {
      write.clear();
      if (id === openId) end();
      else begin(id);
    },
    close: end,
    /** @param typed Given back where the record has left the list with its form. */
    decide: async (decision: Decision, form: SentForm, text: string) => {
      const row = openId !== undefined && rowOf(list.data ?? [], openId);
      if (!row) return;
      setTyped(text.trim());
      if (await write.run({ of: { id: openId, name: nameOf(row) }, decision, form })) end();
    },
  };
}
