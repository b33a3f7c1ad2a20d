import { useEffect, useEffectEvent, useState } from 'react';
import type { ChatApi, ChatThreadData, ReplyTemplate } from '../chatApi';

interface SavedReplies {
  replies: readonly ReplyTemplate[];
  loading: boolean;
  failed: boolean;
}

const NONE: SavedReplies = { replies: [], loading: false, failed: false };

/** Reads the saved replies each time they are wanted, and when the chat is about something else. */
export function useSavedReplies(api: ChatApi, thread: ChatThreadData, wanted: boolean) {
  const [saved, setSaved] = useState(NONE);
  const [tries, setTries] = useState(0);
  const read = useEffectEvent(() => api.replyTemplates?.(thread));
  const offered = api.replyTemplates !== undefined;
  const { thread_id, order_id, kind, counterpart_type, product_context } = thread;
  const subject = [
    thread_id,
    order_id,
    kind,
    counterpart_type,
    product_context?.merchant_product_id,
  ].join('\n');

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them asks for a new read.
  useEffect(() => {
    if (!wanted || !offered) return;
    let current = true;
    setSaved({ ...NONE, loading: true });
    read()?.then(
      ({ templates }) => current && setSaved({ ...NONE, replies: templates }),
      () => current && setSaved({ ...NONE, failed: true }),
    );
    return () => {
      current = false;
    };
  }, [wanted, offered, api, subject, tries]);

  return { ...saved, tryAgain: () => setTries(tries + 1) };
}
