import type { ChatApi } from '@vemora/ui';
import { getOrderChat, markOrderChatRead, sendOrderChat } from '../../../api/orders/orderChats';

/**
 * The name under which the device keeps a chat of an order. A customer's chats can have the same id in
 * all their orders, and what is typed for one must not turn up in another.
 */
export const orderChatName = (orderId: string, threadId: string) => `${orderId}-${threadId}`;

/** Points the kit's chat thread at one chat of an order, by whatever name the kit knows it. */
export const orderChatApi = (orderId: string, threadId: string, onRead: () => void): ChatApi => ({
  // The card lists the people on the order itself.
  inbox: async () => [],
  thread: async (_name, options) => {
    // These chats take no photos, so none may be offered.
    const { photos, ...thread } = await getOrderChat(orderId, threadId, options?.before);
    onRead();
    return thread;
  },
  send: (_name, body, clientMessageId) => sendOrderChat(orderId, threadId, body, clientMessageId),
  read: () => markOrderChatRead(orderId, threadId),
});
