// What partners write to Support. The chats with their Partner Officers stand in partnerChats.ts.

import type { ChatInboxEntry, ChatThreadData } from '@vemora/ui';
import { get, path, post, withQuery } from '../request';

export const listPartnerSupportChats = () =>
  get<ChatInboxEntry[]>('/operations/support/partner-chats');

export const getPartnerSupportChat = (threadId: string, before?: string) =>
  get<ChatThreadData>(withQuery(path`/operations/support/partner-chats/${threadId}`, { before }));

export const sendPartnerSupportChat = (threadId: string, body: string, clientMessageId: string) =>
  post(
    path`/operations/support/partner-chats/${threadId}/messages`,
    {
      body,
      client_message_id: clientMessageId,
    },
    'keyed',
  );

export const markPartnerSupportChatRead = (threadId: string) =>
  post(path`/operations/support/partner-chats/${threadId}/read`, undefined, 'same again');

export const resolvePartnerSupportChat = (threadId: string) =>
  post(path`/operations/support/partner-chats/${threadId}/resolve`, {}, 'same again');
