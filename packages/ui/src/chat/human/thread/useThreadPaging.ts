import { useLayoutEffect, useRef, useState } from 'react';
import { useOneAtATime } from '../../../states/useOneAtATime';
import type { ChatPhoto } from '../../photos/chatPhoto';
import type { ChatApi, ChatThreadData } from '../chatApi';
import {
  afterPage,
  afterRead,
  messagesOf,
  nextCursor,
  restarted,
  START_OF_PAGING,
  sameHistory,
  type ThreadPaging,
  withPhoto,
} from './threadPaging';

interface Options {
  api: ChatApi;
  threadId: string;
  /** The newest page. */
  read: ChatThreadData | undefined;
  readAgain: () => void;
}

/** The thread's messages back to where the person has paged. */
export function useThreadPaging({ api, threadId, read, readAgain }: Options) {
  const [stored, setPaging] = useState(START_OF_PAGING);
  const [failed, setFailed] = useState(false);
  const page = useOneAtATime();

  const paging =
    read && read !== stored.read
      ? afterRead(stored, read, page.busy || stored.cursor !== undefined)
      : stored;
  if (paging !== stored) setPaging(paging);
  const latest = useRef(paging);
  useLayoutEffect(() => {
    latest.current = paging;
  });

  const takePage = (older: ChatThreadData, asked: ThreadPaging) => {
    const { generation, read: newest } = latest.current;
    const isStale =
      generation !== asked.generation ||
      !sameHistory(newest, asked.read) ||
      !sameHistory(older, asked.read);
    setPaging((now) => (isStale ? restarted(now) : afterPage(now, older)));
    if (isStale) readAgain();
  };
  const cursor = nextCursor(paging);
  const loadOlder = () =>
    page.run(async () => {
      if (!cursor) return;
      const asked = latest.current;
      setFailed(false);
      await api.thread(threadId, { before: cursor }).then(
        (older) => takePage(older, asked),
        () => setFailed(true),
      );
    });

  return {
    messages: read ? messagesOf(paging, read) : [],
    hasOlder: cursor !== null,
    loadOlder,
    loadingOlder: page.busy,
    olderFailed: failed,
    /** Changes when answers that are still awaited have become stale. */
    generation: () => latest.current.generation,
    showPhoto: (photo: ChatPhoto) =>
      setPaging((now) => ({ ...now, older: withPhoto(now.older, photo) })),
  };
}
