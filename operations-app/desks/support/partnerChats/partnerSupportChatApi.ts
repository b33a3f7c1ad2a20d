import type { ChatApi } from '@vemora/ui';
import {
  getPartnerSupportChat,
  listPartnerSupportChats,
  markPartnerSupportChatRead,
  sendPartnerSupportChat,
} from '../../../api/support/partnerSupportChats';

/** Points the kit's inbox and thread at what partners write to Support. */
export const partnerSupportChatApi = {
  inbox: async ({ q = '' }) => {
    const entries = await listPartnerSupportChats();
    const wanted = q.toLowerCase();
    return entries.filter(({ title, preview }) =>
      `${title} ${preview ?? ''}`.toLowerCase().includes(wanted),
    );
  },
  thread: async (threadId, options) => {
    // These chats take no photos, so none may be offered.
    const { photos, ...thread } = await getPartnerSupportChat(threadId, options?.before);
    return thread;
  },
  send: sendPartnerSupportChat,
  read: markPartnerSupportChatRead,
} satisfies ChatApi;
