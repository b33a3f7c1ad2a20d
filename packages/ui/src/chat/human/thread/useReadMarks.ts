import { useEffect, useEffectEvent, useRef } from 'react';
import type { ChatApi, ChatThreadData } from '../chatApi';

interface Options {
  api: ChatApi;
  threadId: string;
  thread: ChatThreadData | undefined;
  /** When the thread was last read: each read is a chance to repeat a mark that failed. */
  readAt: number;
  /** The thread is on screen and connected. */
  active: boolean;
  onMarked: () => void;
}

/** Tells the service how far the person has read, once for each newest message. */
export function useReadMarks({ api, threadId, thread, readAt, active, onMarked }: Options): void {
  const marked = useRef<string>(undefined);
  const checks = useRef(0);
  const reportMarked = useEffectEvent(onMarked);

  // biome-ignore lint/correctness/useExhaustiveDependencies: see readAt.
  useEffect(() => {
    const newest = thread?.messages.at(-1);
    if (!active || !newest || marked.current === newest.message_id) return;
    const check = ++checks.current;
    api.read(threadId, newest.created_at).then(
      () => {
        if (check !== checks.current) return;
        marked.current = newest.message_id;
        reportMarked();
      },
      () => {},
    );
  }, [api, threadId, thread, readAt, active]);
}
