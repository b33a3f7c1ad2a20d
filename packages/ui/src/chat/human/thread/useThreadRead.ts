import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { isOnline } from '../../../offline/networkMonitor';
import type { KitReadFamily } from '../../../states/readFamilies';
import type { ChatPhoto } from '../../photos/chatPhoto';
import type { ChatApi, ChatThreadData } from '../chatApi';
import { isReadRefusal } from '../sendFailure';
import { withPhoto } from './threadPaging';

const POLL_MS = 15_000;
const READ_ONLY_POLL_MS = 60_000;

interface Options {
  api: ChatApi;
  threadId: string;
  /** Keeps this host's reads apart from those of another host of the same thread. */
  queryScope?: string | number;
  simple: boolean;
  /** The thread is on screen and connected. */
  active: boolean;
}

/** The thread's newest page, read again and again while somebody looks at it. */
export function useThreadRead({ api, threadId, queryScope, simple, active }: Options) {
  const client = useQueryClient();
  const queryKey: QueryKey = [
    'human-chat-thread',
    threadId,
    ...(queryScope === undefined ? [] : [queryScope]),
  ];
  const query = useQuery({
    queryKey,
    queryFn: () => api.thread(threadId),
    retry: false,
    // A read that waits for a connection would look like a refusal.
    networkMode: 'offlineFirst',
    refetchInterval: ({ state }) => {
      if (!active) return false;
      const writable = (state.data?.access ?? 'OPEN') === 'OPEN';
      return writable ? POLL_MS : READ_ONLY_POLL_MS;
    },
  });
  const { data, error, isLoading, isFetching, dataUpdatedAt, refetch } = query;
  // Without data each new try forgets why the last one failed.
  const [failure, setFailure] = useState<Error | null>(null);
  const shownFailure = error ?? (data ? null : failure);
  if (shownFailure !== failure) setFailure(shownFailure);

  const readAt = () => client.getQueryState(queryKey)?.dataUpdatedAt ?? 0;
  const refreshFamily = (name: KitReadFamily) => client.invalidateQueries({ queryKey: [name] });

  return {
    thread: data,
    failure: shownFailure,
    // A connection that comes and goes must not take a conversation away that is there already.
    unavailable: !data || isReadRefusal(error),
    loading: isLoading && !shownFailure,
    reading: isFetching,
    readAgain: () => {
      refetch();
    },
    shownReadAt: dataUpdatedAt,
    /** When the last answer came, even if it isn't drawn yet. */
    readAt,
    afterDelivery: () => {
      client.invalidateQueries({ queryKey });
      refreshFamily('human-chat-inbox');
    },
    afterReadMark: () => {
      refreshFamily('human-chat-inbox');
      if (simple) refreshFamily('merchant-notifications');
    },
    showPhoto: (photo: ChatPhoto) => {
      client.setQueryData<ChatThreadData>(
        queryKey,
        (read) => read && { ...read, messages: withPhoto(read.messages, photo) },
        // It is the same read, only with another address.
        { updatedAt: readAt() },
      );
    },
  };
}

interface RenewOptions {
  api: ChatApi;
  threadId: string;
  /** Whether the thread is still open, in the same account. */
  isLive: () => boolean;
  generation: () => number;
  show: (photo: ChatPhoto) => void;
}

/** Asks for a photo's address anew: addresses end after a while. */
export async function renewPhoto(
  photoId: string,
  { api, threadId, isLive, generation, show }: RenewOptions,
): Promise<void> {
  if (!api.refreshPhoto || !isLive() || !isOnline()) {
    throw new Error('Connect to Vemora to reload this photo.');
  }
  const asked = generation();
  const photo = await api.refreshPhoto(threadId, photoId);
  if (!isLive() || generation() !== asked || photo.photo_id !== photoId) {
    throw new Error('This conversation changed. Open the photo again.');
  }
  show(photo);
}
