import type { DataTag, QueryKey } from '@tanstack/react-query';
import type { StillSo } from '../../../api/request';
import { useReason } from '../../../desk-kit/decide/useReason';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

interface Options<Data, Value, Answer>
  extends Pick<WriteOptions<Answer, void>, 'done' | 'failed' | 'refresh'> {
  /** The partner, or their vehicle. */
  of: string;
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
  of,
  read,
  see,
  data,
  send,
  ...write
}: Options<Data, Value, Answer>) {
  const form = useForm(see(data), { of });
  const reason = useReason(3, of);
  const save = useWrite<Answer, void, StillSo>({
    ...write,
    // A list that a colleague has replaced shows as it is now, and is changed anew.
    form: sentTogether({ ...form, looked: form.reset }, reason),
    restsOn: asSeen(read, see),
    send: (_, { still }) => send(form.values, reason.trimmed, still),
  });
  return {
    form,
    /** The worker has chosen something since the last save, even if it is what was stored. */
    touched: Object.keys(form.unsaved).length > 0,
    reason,
    save,
  };
}
