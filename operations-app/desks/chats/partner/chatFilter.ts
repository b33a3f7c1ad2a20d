import type { PartnerChatEntry } from '../../../api/chats/partnerChats';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';

export const ALL = 'all';

/** The kinds of partners among the chats, in the order in which they come. */
export const typesAmong = (chats: readonly PartnerChatEntry[]): string[] => [
  ...new Set(chats.map(({ partnerType }) => partnerType)),
];

/** @param type One kind of partners, or "all". */
export function matchingChats(
  chats: readonly PartnerChatEntry[],
  type: string,
  search: string,
): PartnerChatEntry[] {
  return chats.filter(
    ({ partnerType, title, preview }) =>
      (type === ALL || type === partnerType) && matchesResolutionSearch(search, title, preview),
  );
}
