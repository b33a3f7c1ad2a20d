import type { ChatPhoto } from '../../photos/chatPhoto';
import type { ChatThreadData, ChatThreadMessage } from '../chatApi';

/** What has been read beyond a thread's newest page. */
export interface ThreadPaging {
  /** Oldest first. */
  older: readonly ChatThreadMessage[];
  /** Where the next older page begins; null when there is none. Unset before the first page. */
  cursor?: string | null;
  /** Rises when the paging starts again, so that late answers are known to be stale. */
  generation: number;
  /** The newest page as it was last seen. */
  read?: ChatThreadData;
}

export const START_OF_PAGING: ThreadPaging = { older: [], generation: 0 };

const without = (
  messages: readonly ChatThreadMessage[],
  known: readonly ChatThreadMessage[],
): ChatThreadMessage[] => {
  const ids = new Set(known.map(({ message_id }) => message_id));
  return messages.filter(({ message_id }) => !ids.has(message_id));
};

const olderCursorOf = ({ has_older, older_cursor }: ChatThreadData): string | null =>
  (has_older && older_cursor) || null;

/** Where the next older page begins, if there is one. */
export const nextCursor = ({ cursor, read }: ThreadPaging): string | null =>
  cursor === undefined && read ? olderCursorOf(read) : (cursor ?? null);

export const restarted = ({ generation, read }: ThreadPaging): ThreadPaging => ({
  older: [],
  generation: generation + 1,
  read,
});

export const sameHistory = (one?: ChatThreadData, other?: ChatThreadData): boolean =>
  (one?.history_after ?? null) === (other?.history_after ?? null);

/**
 * Takes in a new newest page. Messages that slid out of it stay with the older ones; where nothing joins
 * the two pages, there may be a gap between them and the paging starts again.
 * @param holds Older messages are on screen or on their way.
 */
export function afterRead(
  paging: ThreadPaging,
  read: ChatThreadData,
  holds: boolean,
): ThreadPaging {
  const previous = paging.read;
  if (!previous) return { ...paging, read };
  const slidOut = without(previous.messages, read.messages);
  const isCut = slidOut.length > 0 && slidOut.length === previous.messages.length;
  if (isCut || !sameHistory(previous, read)) return restarted({ ...paging, read });
  const older = holds ? [...paging.older, ...without(slidOut, paging.older)] : paging.older;
  return { ...paging, older, read };
}

/** Puts an older page in front. */
export const afterPage = (paging: ThreadPaging, page: ChatThreadData): ThreadPaging => ({
  ...paging,
  older: [...without(page.messages, paging.older), ...paging.older],
  cursor: olderCursorOf(page),
});

/** All messages of the thread that are known, oldest first and each once. */
export function messagesOf({ older }: ThreadPaging, read: ChatThreadData): ChatThreadMessage[] {
  const { history_after: start, messages } = read;
  const visible = start ? older.filter(({ created_at }) => created_at > start) : older;
  return [...without(visible, messages), ...messages];
}

/** Puts a photo's new address in place of the old one. A removed photo stays removed. */
export const withPhoto = (
  messages: readonly ChatThreadMessage[],
  renewed: ChatPhoto,
): ChatThreadMessage[] =>
  messages.map((message) => ({
    ...message,
    photos: message.photos?.map((photo) =>
      photo.photo_id === renewed.photo_id && !photo.taken_down ? renewed : photo,
    ),
  }));
