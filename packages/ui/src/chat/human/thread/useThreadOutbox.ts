import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { usePhotoDraft } from '../../photos/usePhotoDraft';
import { isWaiting } from './outboxState';
import { type OutboxSurroundings, outboxOf } from './ThreadOutbox';

interface Options extends Omit<OutboxSurroundings, 'photos'> {
  threadId: string;
  /** When the thread that is shown was read. */
  shownReadAt: number;
  /** The thread is on screen and connected. */
  active: boolean;
}

/** The unsent side of a thread, kept for as long as the thread is shown or a message is on its way. */
export function useThreadOutbox({ threadId, shownReadAt, active, ...surroundings }: Options) {
  const [outbox] = useState(() => outboxOf(threadId));
  const state = useSyncExternalStore(outbox.subscribe, outbox.current);
  const valid = useSyncExternalStore(outbox.subscribe, outbox.journal.valid);
  const photos = usePhotoDraft(undefined, (list) => outbox.savePhotos(list));

  useLayoutEffect(() => outbox.connect({ ...surroundings, photos }));
  useEffect(() => outbox.enter(), [outbox]);
  useEffect(() => outbox.settle(shownReadAt), [outbox, shownReadAt]);

  const access = surroundings.thread?.access;
  const waits = state.pending.some(isWaiting);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may make sending possible.
  useEffect(() => {
    if (active && waits) outbox.sendWaiting();
  }, [outbox, active, waits, state.ready, access, shownReadAt]);

  return { outbox, state, valid, photos };
}
