import { useState } from 'react';
import { isOnline } from '../../../offline/networkMonitor';
import { errorMessage } from '../../../states/errorMessage';
import { useOneAtATime } from '../../../states/useOneAtATime';
import { recoverChatOpen } from '../../journal/recoverChatOpen';
import type { ChatApi } from '../chatApi';
import { newRequestId } from '../thread/newMessage';

interface Options {
  api: ChatApi;
  /** A failed start holds on to its subject, so that the next try can't open a second case. */
  keepsSubject: boolean;
  onStarted: (threadId: string) => void;
}

/** Starts a chat with support. However often it is tried, one subject opens one case. */
export function useSupportStart({ api, keepsSubject, onStarted }: Options) {
  const [subject, setSubject] = useState('');
  const [lockedSubject, setLockedSubject] = useState<string>();
  const [request, setRequest] = useState({ subject: '', id: '' });
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();
  const wanted = lockedSubject ?? subject.trim();

  const start = () =>
    run(async () => {
      if (!wanted || !isOnline()) return;
      const id = request.subject === wanted ? request.id : newRequestId('sup');
      setRequest({ subject: wanted, id });
      setError(undefined);
      if (keepsSubject) setLockedSubject(wanted);
      try {
        const thread = await recoverChatOpen(`support:${wanted}`, id, async (firstId) =>
          api.startSupport?.(wanted, firstId),
        );
        setRequest({ subject: '', id: '' });
        setSubject('');
        setLockedSubject(undefined);
        if (thread) onStarted(thread.thread_id);
      } catch (failure) {
        setError(errorMessage(failure));
      }
    });

  return {
    subject,
    setSubject,
    lockedSubject,
    canStart: wanted !== '',
    busy,
    error,
    clearError: () => setError(undefined),
    start,
  };
}

export type SupportStart = ReturnType<typeof useSupportStart>;
