import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import type { SentForm } from '../../desk-kit/form/sentForm';
import { isSettled } from '../../desk-kit/read/isSettled';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';
import type { RecordOf } from '../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';

export type OpenReview = ReturnType<typeof useOpenReview>;

interface Decided {
  send: () => Promise<unknown>;
  /** What is said after it. */
  done: string;
}

/**
 * Of the records of a list, one is under review at a time.
 * @param refresh The family of the list.
 */
export function useOpenReview(list: UseQueryResult, refresh: ReadFamily) {
  const [openId, open] = useState<string>();
  const decision = useWrite({
    send: ({ send }: Decided) => send(),
    done: (_, { done }) => done,
    refresh: [refresh],
    refreshAlways: true,
  });
  const turnTo = (id?: string) => {
    decision.clear();
    open(id);
  };
  return {
    openId,
    /** For beside a record whose review has closed. */
    decision,
    toggle: (id: string) => turnTo(id === openId ? undefined : id),
    close: () => turnTo(),
    /** Nothing can be decided on while the list is read again, nor while a decision is on its way. */
    ready: isSettled(list) && !decision.busy,
    /** The decision that a review sends, and closes with. */
    deciding: (own: { form: SentForm; restsOn: AsSeen<unknown, unknown>; of: RecordOf }) => {
      const { run, ...write } = decision.with(own);
      return {
        ...write,
        decide: async (decided: Decided) => {
          if (await run(decided)) open(undefined);
        },
      };
    },
  };
}
