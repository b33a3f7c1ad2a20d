import { captureChatStorage } from '../../offline/offlineStorage';
import type { DraftPhoto } from '../photos/chatPhoto';
import { guardedStorage } from './guardedStorage';
import { type JournalMedia, readPhotos, removePhotos, writePhotos } from './journalPhotos';
import {
  type ChatJournal,
  readJournal,
  type StoredMessage,
  withoutPhotos,
  writeJournal,
} from './journalRecord';
import { inJournalTurn } from './journalTurns';
import type { MessageProgress, OutboxMessage } from './outboxMessage';
import { draftPhotosOf, outboxPhotos } from './outboxPhotos';

export interface SavedChat {
  draft: string;
  draftPhotos: DraftPhoto[];
  messages: OutboxMessage[];
}

/** One chat's unsent state on the device, bound to the account that opened it. */
export interface ChatJournalHandle {
  /** False for good once the account has changed. */
  valid(): boolean;
  /** Whether anything can be kept. */
  secure(): boolean;
  load(): Promise<SavedChat>;
  draft(text: string): Promise<void>;
  saveDraftPhotos(photos: readonly DraftPhoto[]): Promise<void>;
  /** Keeps a message, and empties the draft if that is what it now holds. */
  enqueue(message: OutboxMessage): Promise<void>;
  fail(cid: string, patch: MessageProgress): Promise<void>;
  /** @param draft Becomes the draft's text in the same write. */
  remove(cid: string, draft?: string): Promise<void>;
}

/** Saving again never writes over the photos that the stored draft still refers to. */
const newBatchTag = () => `${Date.now()}-${Math.random().toString(36).slice(2)}`;

export function openChatJournal(id: string): ChatJournalHandle {
  const chat = captureChatStorage(id);
  const { key, valid, secure } = chat;
  const storage = guardedStorage(chat);

  const inTurn = <Result>(work: (journal: ChatJournal) => Promise<Result>) =>
    inJournalTurn(key, async () => work(await readJournal(storage, chat)));
  const write = (journal: ChatJournal) => writeJournal(storage, key, journal);
  /** On a full device, photos that no record names would take the room for the next try. */
  const writeNaming = (photos: readonly JournalMedia[], journal: ChatJournal) =>
    write(journal).catch(async (error) => {
      await removePhotos(storage, photos);
      throw error;
    });

  const restore = async ({ media, ...message }: StoredMessage): Promise<OutboxMessage> => ({
    ...message,
    ...outboxPhotos(await readPhotos(storage, media)),
    queued: !message.failed && !message.permanent,
  });

  return {
    valid,
    secure,
    load: () =>
      inTurn(async ({ draft, draftMedia, messages }) => ({
        draft,
        draftPhotos: await readPhotos(storage, draftMedia),
        messages: await Promise.all(messages.map(restore)),
      })),
    draft: (text) => inTurn((journal) => write({ ...journal, draft: text })),
    saveDraftPhotos: (photos) =>
      inTurn(async (journal) => {
        const batch = `${key}:draft-photo:${newBatchTag()}`;
        const draftMedia = await writePhotos(storage, photos, (index) => `${batch}:${index}`);
        await writeNaming(draftMedia, { ...journal, draftMedia });
        await removePhotos(storage, journal.draftMedia);
      }),
    enqueue: (message) =>
      inTurn(async (journal) => {
        const { cid } = message;
        if (journal.messages.some((stored) => stored.cid === cid)) return;
        const media = await writePhotos(
          storage,
          draftPhotosOf(message),
          (index) => `${key}:photo:${cid}:${index}`,
        );
        const messages = [...journal.messages, { ...withoutPhotos(message), media }];
        // Another tab may be writing something else in the same chat.
        const { draft, draftMedia } = journal;
        const isSent = draft.trim() === message.body;
        const left = isSent ? { draft: '', draftMedia: [] } : { draft, draftMedia };
        await writeNaming(media, { ...journal, ...left, messages });
        if (isSent) await removePhotos(storage, draftMedia);
      }),
    fail: (cid, patch) =>
      inTurn((journal) =>
        write({
          ...journal,
          messages: journal.messages.map((message) =>
            message.cid === cid ? { ...message, ...patch } : message,
          ),
        }),
      ),
    remove: (cid, draft) =>
      inTurn(async (journal) => {
        await write({
          ...journal,
          draft: draft ?? journal.draft,
          messages: journal.messages.filter((message) => message.cid !== cid),
        });
        const removed = journal.messages.find((message) => message.cid === cid);
        await removePhotos(storage, removed?.media);
      }),
  };
}
