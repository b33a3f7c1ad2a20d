import type { ChatApi } from '@vemora/ui';
import { getOrderChat, markOrderChatRead, sendOrderChat } from '../../../api/orders/orderChats';

/** Points the kit's chat thread at the chats of one order. */
export const orderChatApi = (orderId: string): ChatApi => ({
  // The card lists the people on the order itself.
  inbox: async () => [],
  thread: async (threadId, options) => {
    // These chats take no photos, so none may be offered.
    const { photos, ...thread } = await getOrderChat(orderId, threadId, options?.before);
    return thread;
  },
  send: (threadId, body, clientMessageId) =>
    sendOrderChat(orderId, threadId, body, clientMessageId),
  read: (threadId) => markOrderChatRead(orderId, threadId),
});
