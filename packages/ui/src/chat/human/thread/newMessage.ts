import type { OutboxMessage } from '../../journal/outboxMessage';
import { outboxPhotos } from '../../journal/outboxPhotos';
import type { DraftPhoto } from '../../photos/chatPhoto';

const randomText = () =>
  Array.from({ length: 6 }, () => Math.floor(Math.random() * 36).toString(36)).join('');

/** An id for a request that may have to be sent more than once. */
export const newRequestId = (start: string): string => `${start}-${Date.now()}-${randomText()}`;

export const newMessage = (
  body: string,
  photos: readonly DraftPhoto[],
  queued: boolean,
): OutboxMessage => ({
  cid: newRequestId('m'),
  body,
  createdAt: new Date().toISOString(),
  failed: false,
  queued,
  ...outboxPhotos(photos),
});
