import type { ChatThreadData } from '@vemora/ui';
import { get, path, post, withQuery } from '../request';

export type OrderPartyRole = 'CUSTOMER' | 'MERCHANT' | 'RIDER' | 'FACILITY';

/** Somebody who has or had a part in an order, and the chat with them. */
export interface OrderParty {
  party: { type: string; id: string };
  role: OrderPartyRole;
  label: string;
  on_order?: boolean;
  preview?: string | null;
  unread_count: number;
  /** Missing until the chat has been started. */
  thread_id?: string | null;
}

export const listOrderChats = (orderId: string) =>
  get<OrderParty[]>(path`/operations/orders/${orderId}/chats`);

export const startOrderChat = (
  orderId: string,
  party: OrderParty['party'],
  body: string,
  clientMessageId: string,
) =>
  post(
    path`/operations/orders/${orderId}/chats`,
    {
      party,
      body,
      client_message_id: clientMessageId,
    },
    'keyed',
  );

export const getOrderChat = (orderId: string, threadId: string, before?: string) =>
  get<ChatThreadData>(withQuery(path`/operations/orders/${orderId}/chats/${threadId}`, { before }));

export const sendOrderChat = (
  orderId: string,
  threadId: string,
  body: string,
  clientMessageId: string,
) =>
  post(
    path`/operations/orders/${orderId}/chats/${threadId}/messages`,
    {
      body,
      client_message_id: clientMessageId,
    },
    'keyed',
  );

export const markOrderChatRead = (orderId: string, threadId: string) =>
  post(path`/operations/orders/${orderId}/chats/${threadId}/read`, undefined, 'same again');
