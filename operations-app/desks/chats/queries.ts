import { queryOptions } from '@tanstack/react-query';
import { getCopilotScope } from '../../api/chats/assistant';
import { getPartnerChat, listPartnerChats } from '../../api/chats/partnerChats';
import {
  getWorkerChat,
  listChats,
  markWorkerChatRead,
  searchWorkers,
} from '../../api/chats/workerChats';
import { refreshFamilies } from '../../desk-kit/write/refreshFamilies';

declare global {
  interface ReadFamilies {
    'copilot-scope': true;
    'partner-chat': true;
    'partner-chats': true;
    'worker-chat': true;
    'worker-chats': true;
    'worker-directory': true;
  }
}

const SECOND = 1000;

export const copilotScope = queryOptions({
  queryKey: ['copilot-scope'],
  queryFn: getCopilotScope,
  meta: { oldAnswer: 'goes when refused' },
});

export const partnerChats = queryOptions({
  queryKey: ['partner-chats'],
  queryFn: listPartnerChats,
  meta: { oldAnswer: 'goes when failed' },
  refetchInterval: 30 * SECOND,
  retry: false,
});

export const partnerChat = (threadId: string) =>
  queryOptions({
    queryKey: ['partner-chat', threadId],
    queryFn: () => getPartnerChat(threadId),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: 15 * SECOND,
  });

export const workerChats = queryOptions({
  queryKey: ['worker-chats'],
  queryFn: listChats,
  meta: { oldAnswer: 'goes when failed' },
  refetchInterval: 15 * SECOND,
});

/** Whoever reads a chat has read its messages. */
export const workerChat = (threadId: string) =>
  queryOptions({
    queryKey: ['worker-chat', threadId],
    queryFn: async ({ client }) => {
      const chat = await getWorkerChat(threadId);
      const listed = client.getQueryData(workerChats.queryKey);
      const isUnread = listed?.some((one) => one.threadId === threadId && one.unread);
      markWorkerChatRead(threadId).then(
        () => (isUnread ? refreshFamilies(client, ['worker-chats']) : undefined),
        // The next reading marks it again.
        () => {},
      );
      return chat;
    },
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: 5 * SECOND,
  });

const LEAST_LETTERS = 2;

export const workerDirectory = (name: string) =>
  queryOptions({
    queryKey: ['worker-directory', name],
    queryFn: () => searchWorkers(name),
    enabled: name.trim().length >= LEAST_LETTERS,
  });
