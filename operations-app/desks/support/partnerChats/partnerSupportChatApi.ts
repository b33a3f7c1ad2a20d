import type { ChatApi } from '@vemora/ui';
import {
  getPartnerSupportChat,
  listPartnerSupportChats,
  markPartnerSupportChatRead,
  sendPartnerSupportChat,
} from '../../../api/support/partnerSupportChats';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';

/** Points the kit's inbox and thread at what partners write to Support. */
export const partnerSupportChatApi = {
  inbox: async ({ q = '' }) => {
    const entries = await listPartnerSupportChats();
    return entries.filter(({ title, preview }) =>
      matchesResolutionSearch(q, `${title} ${preview ?? ''}`),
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
