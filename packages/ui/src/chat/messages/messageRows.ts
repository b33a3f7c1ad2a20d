import type { ReactNode } from 'react';
import { formatChatDay, isSameDay, readChatTime } from './chatTime';

export type MessageState = 'queued' | 'sending' | 'sent' | 'read' | 'unanswered' | 'failed';

export interface ChatListMessage {
  /** Unique within the list. */
  id: string;
  author: 'me' | 'them' | 'system';
  /** The other side's name. */
  senderLabel?: string;
  /** The message in plain words, for screen readers. */
  text?: string;
  /** A text, or elements drawn inside the bubble. */
  body: ReactNode;
  createdAt: string;
  /** How far one's own message has come. */
  state?: MessageState;
  /** A small line above the bubble, such as the order that the message is about. */
  context?: string;
  /** Offered under a failed message, like `onEdit`. */
  onRetry?: () => void;
  onEdit?: () => void;
  testID?: string;
}

export interface DayRow {
  kind: 'day';
  key: string;
  label: string;
}

export interface MessageRow {
  kind: 'message';
  key: string;
  message: ChatListMessage;
  /** Follows closely on a message of the same author. */
  tight: boolean;
  /** Ends a group of close messages. */
  showsTime: boolean;
}

export type ChatRow = DayRow | MessageRow;

const GROUP_MS = 300_000;

/** Whether a message belongs to the group of the one before it. */
function continues(previous: ChatListMessage | undefined, message: ChatListMessage): boolean {
  if (!previous || previous.author !== message.author || message.context) return false;
  const [before, after] = [readChatTime(previous.createdAt), readChatTime(message.createdAt)];
  return isSameDay(before, after) && after.getTime() - before.getTime() < GROUP_MS;
}

/** Day separators and messages, oldest first, as the messages are given. */
export function messageRows(messages: readonly ChatListMessage[]): ChatRow[] {
  return messages.flatMap((message, index) => {
    const { id, author, createdAt } = message;
    const previous = messages[index - 1];
    const next = messages[index + 1];
    const row: MessageRow = {
      kind: 'message',
      key: id,
      message,
      tight: author !== 'system' && continues(previous, message),
      showsTime: !next || !continues(message, next),
    };
    const onSameDay =
      previous && isSameDay(readChatTime(previous.createdAt), readChatTime(createdAt));
    if (onSameDay) return row;
    return [{ kind: 'day', key: `day-${createdAt}-${id}`, label: formatChatDay(createdAt) }, row];
  });
}
