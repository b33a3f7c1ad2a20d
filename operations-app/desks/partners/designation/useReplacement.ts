import type { DataTag, QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import type { StillSo } from '../../../api/request';
import { reviewSnapshot } from '../../../desk-kit/decide/reviewChecks';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { NothingSent } from '../../../desk-kit/write/NothingSent';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

interface Options<Data, Value, Answer>
  extends Pick<WriteOptions<Answer, void>, 'done' | 'failed' | 'refresh'> {
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  /** What of the reading is replaced, and what the worker must have seen of it. */
  see: (data: Data) => Value;
  /** As the screen has it. */
  data: Data;
  send: (value: Value, reason: string, still: StillSo) => Promise<Answer>;
}

/**
 * What is stored of a partner's work, while a worker changes it. It is replaced as a whole, and only while
 * it is still what the worker began with.
 */
export function useReplacement<Data, Value extends object, Answer>({
  read,
  see,
  data,
  send,
  ...write
}: Options<Data, Value, Answer>) {
  const stored = see(data);
  const reason = useReason(3);
  const [held, setHeld] = useState<{ value: Value; seen: Value; sent?: true }>();
  const touched = held !== undefined && !held.sent;
  const save = useWrite<Answer, void, StillSo>({
    ...write,
    restsOn: asSeen(read, see),
    send: (_, { still }) => send(held?.value ?? stored, reason.trimmed, still),
  });
  // The whole list rests on what a colleague has replaced: it shows as it is now, and is changed anew.
  const isOutdated =
    touched &&
    save.outcome?.error instanceof NothingSent &&
    reviewSnapshot(held.seen) !== reviewSnapshot(stored);
  // What was sent shows until its reading is there.
  const isOver = held?.sent && !save.busy;
  if (isOutdated || isOver) setHeld(undefined);
  const { value, seen } = held ?? { value: stored, seen: stored };
  return {
    value,
    /** The worker has chosen something since the last save, even if it is what was stored. */
    touched,
    change: (changes: Partial<Value>) => setHeld({ value: { ...value, ...changes }, seen }),
    reason,
    save,
    run: async () => {
      if (!(await save.run())) return;
      setHeld((now) => now && { ...now, sent: true });
      reason.clear();
    },
  };
}
