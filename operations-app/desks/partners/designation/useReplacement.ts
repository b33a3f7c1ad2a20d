import { useState } from 'react';
import { useReason } from '../../../desk-kit/decide/useReason';
import {
  ChangedMeanwhile,
  changedOr,
  type FreshCheck,
  useFreshCheck,
} from '../../../desk-kit/write/useFreshCheck';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

interface Options<Data, Value, Answer>
  extends Pick<FreshCheck<Data>, 'read' | 'readNow'>,
    Pick<WriteOptions<Answer, unknown>, 'done' | 'refresh'> {
  /** What of the reading is replaced, and what the worker must have seen of it. */
  see: (data: Data) => Value;
  /** As the screen has it. */
  data: Data;
  send: (value: Value, reason: string) => Promise<Answer>;
  failed: string;
}

const CHANGED =
  'Somebody has changed this meanwhile. It shows now as it is: make your changes again.';

/**
 * What is stored of a partner's work, while a worker changes it. It is replaced as a whole, and only while
 * it is still what the worker began with.
 */
export function useReplacement<Data, Value extends object, Answer>({
  read,
  readNow,
  see,
  data,
  send,
  failed,
  ...write
}: Options<Data, Value, Answer>) {
  const stored = see(data);
  const reason = useReason(3);
  const check = useFreshCheck();
  const [held, setHeld] = useState<{ value: Value; seen: Value; sent?: true }>();
  const save = useWrite({
    send: async (sent: { value: Value; seen: Value; reason: string }) => {
      await check({ read, readNow, see, seen: sent.seen, changed: CHANGED });
      return send(sent.value, sent.reason);
    },
    failed: (error) => {
      if (error instanceof ChangedMeanwhile) setHeld(undefined);
      return changedOr(failed)(error);
    },
    ...write,
  });
  // What was sent shows until its reading is there.
  const draft = held?.sent && !save.busy ? undefined : held;
  const { value, seen } = draft ?? { value: stored, seen: stored };
  return {
    value,
    /** The worker has chosen something since the last save, even if it is what was stored. */
    touched: draft !== undefined,
    change: (changes: Partial<Value>) => setHeld({ value: { ...value, ...changes }, seen }),
    reason,
    save,
    run: async () => {
      if (!(await save.run({ value, seen, reason: reason.trimmed }))) return;
      setHeld((now) => now && { ...now, sent: true });
      reason.clear();
    },
  };
}
