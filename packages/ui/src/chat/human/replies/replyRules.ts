import type { ReplyTemplate } from '../chatApi';

/** In UTF-16 code units, as text fields count. */
export const LONGEST_MESSAGE = 2000;

const GAP = /\[(order number|store name)\]|\{(order_number|store_name)\}/i;

/** Whether a text still has a place for a detail that the person must fill in. */
export const hasReplyGaps = (text: string): boolean => GAP.test(text);

/** Adds a ready reply to a draft, on a line of its own. With an error the draft stays as it is. */
export function appendChatReply(
  text: string,
  reply: string,
  max = LONGEST_MESSAGE,
): { text: string; error: string | null } {
  const draft = text.trim();
  const added = reply.trim();
  if (!added) return { text, error: 'This reply is empty.' };
  if (`\n${draft}\n`.includes(`\n${added}\n`)) {
    return { text, error: 'This reply is already in your message.' };
  }
  const joined = draft ? `${draft}\n${added}` : added;
  if (joined.length > max) {
    return { text, error: 'Your message is too long. Shorten it before adding a reply.' };
  }
  return { text: joined, error: null };
}

export interface ReplyGroup {
  heading: string;
  replies: ReplyTemplate[];
}

/** The saved replies that can be offered beside the quick ones, by category. */
export function groupReplies(
  saved: readonly ReplyTemplate[],
  quick: readonly ReplyTemplate[],
  simple: boolean,
): ReplyGroup[] {
  const groups = new Map<string, ReplyTemplate[]>();
  for (const reply of saved) {
    if (reply.usable === false || quick.some(({ id }) => id === reply.id)) continue;
    if (simple && !reply.own && lacksDetails(reply)) continue;
    const heading = reply.category || 'More replies';
    groups.set(heading, [...(groups.get(heading) ?? []), reply]);
  }
  return Array.from(groups, ([heading, replies]) => ({ heading, replies }));
}

export const lacksDetails = ({ missing }: ReplyTemplate): boolean => missing?.length > 0;
