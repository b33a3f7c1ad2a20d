import { type DataTag, type QueryKey, useQuery } from '@tanstack/react-query';
import type { SecondConfirmationTrail } from '../../api/secondConfirmation';
import { messageOr } from '../outcome/failureWords';
import type { Families } from '../write/refreshFamilies';
import { useWrite } from '../write/useWrite';

interface Options<Data> {
  /** The read that carries the request: what `queryOptions` gives. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  /** Where it stands in that read's answer. */
  trail: (data: Data) => SecondConfirmationTrail | null | undefined;
  confirm: (approvalId: string) => Promise<unknown>;
  /** Rejects the request, or withdraws the worker's own. */
  reject: (note: string, approvalId: string) => Promise<unknown>;
  /** What is said after each of them. */
  confirmed: string;
  rejected: string;
  /** Read again after every decision, also after one that failed. */
  refresh: Families;
}

interface Decision {
  approvalId: string;
  /** Only of a rejection. */
  note?: string;
}

/**
 * Everything of a `<SecondConfirmation {...request} …>` that comes from the service.
 */
export function useSecondConfirmation<Data>({
  read,
  trail,
  confirm,
  reject,
  confirmed,
  rejected,
  refresh,
}: Options<Data>) {
  // Its screen has mostly just read it. An older answer is read again before anybody decides on it.
  const { data, isError, fetchStatus } = useQuery<Data>({ ...read, staleTime: 2_000 });
  const deciding = useWrite({
    send: ({ approvalId, note }: Decision) =>
      note === undefined ? confirm(approvalId) : reject(note, approvalId),
    done: (_answer, { note }) => (note === undefined ? confirmed : rejected),
    failed: messageOr('That did not go through.'),
    refresh,
    refreshAlways: true,
  });
  const { pending, history } = (data && trail(data)) ?? {};
  const isRefused = deciding.outcome?.tone === 'alert';
  return {
    pending,
    history,
    fresh: !isError && fetchStatus === 'idle',
    reading: !isError && fetchStatus === 'fetching',
    busy: deciding.busy,
    // The request says itself what was refused; the rest is for the screen's `<Outcome>`, since the request goes.
    refused: isRefused ? deciding.outcome : undefined,
    outcome: isRefused ? undefined : deciding.outcome,
    clear: deciding.clear,
    onConfirm: (approvalId: string) => void deciding.run({ approvalId }),
    onReject: (note: string, approvalId: string) => void deciding.run({ approvalId, note }),
  };
}
