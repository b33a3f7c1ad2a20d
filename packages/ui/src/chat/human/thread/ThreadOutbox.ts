import { isOnline } from '../../../offline/networkMonitor';
import { isInForeground } from '../../../platform/appActivity';
import { openChatJournal } from '../../journal/chatJournal';
import { registerOpenJournal } from '../../journal/openJournals';
import type { MessageProgress } from '../../journal/outboxMessage';
import type { DraftPhoto } from '../../photos/chatPhoto';
import type { PhotoDraft } from '../../photos/usePhotoDraft';
import type { ChatApi, ChatThreadData } from '../chatApi';
import { appendChatReply, hasReplyGaps } from '../replies/replyRules';
import { newMessage } from './newMessage';
import { OUTBOX_NOTICES as NOTICES } from './outboxNotices';
import {
  CLOSED_OUTBOX,
  isInputLocked,
  isWaiting,
  type OutboxState,
  type PendingMessage,
  shownPending,
  stateOfPending,
} from './outboxState';
import { sendOutcome } from './sendOutcome';

/**
 * For all threads: one that is opened again must not send what its forerunner is just sending. Messages
 * have ids of their own everywhere.
 */
const inFlight = new Set<string>();

/** Outboxes with a message on its way, by thread: who comes back finds it as they left it. */
const atWork = new Map<string, ThreadOutbox>();

export function outboxOf(threadId: string): ThreadOutbox {
  const left = atWork.get(threadId);
  return left?.isLeft() ? left : new ThreadOutbox(threadId);
}

/** What the outbox needs of the screen around it, as it is at the moment. */
export interface OutboxSurroundings {
  api: ChatApi;
  simple: boolean;
  /** The thread as it was last read. */
  thread?: ChatThreadData;
  /** When the thread was last read, in milliseconds. */
  readAt: () => number;
  photos: PhotoDraft;
  /** Reads the thread and the inbox again. */
  refresh: () => void;
  /** Also called once the chat was closed. */
  onNotSent?: (error: unknown) => void;
}

/**
 * The draft and the unsent messages of one open thread. Sending takes several waits, during which the
 * screen changes, the thread closes or the account ends: each step therefore looks at the state anew.
 * A message keeps its id over every try, by which the service knows it again.
 */
export class ThreadOutbox {
  readonly journal;
  private state = CLOSED_OUTBOX;
  private readonly listeners = new Set<() => void>();
  private surroundings?: OutboxSurroundings;
  private open = false;
  private loads = 0;
  private sendingWaiting = false;
  /** The next message can be written and sent meanwhile, and goes out after the last one. */
  private delivered = Promise.resolve();

  constructor(private readonly threadId: string) {
    this.journal = openChatJournal(threadId);
  }

  readonly current = (): OutboxState => this.state;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** Whether what a wait has brought may still be shown. */
  readonly isLive = (): boolean => this.open && this.journal.valid();

  /** Whether its chat was closed, and may be opened again by the same person. */
  readonly isLeft = (): boolean => !this.open && this.journal.valid();

  private change(change: Partial<OutboxState>): void {
    this.state = { ...this.state, ...change };
    for (const listener of this.listeners) listener();
  }

  private changeMessage(cid: string, change: Partial<PendingMessage>): void {
    const pending = this.state.pending.map((message) =>
      message.cid === cid ? { ...message, ...change } : message,
    );
    this.change({ pending });
  }

  private drop(cid: string): void {
    this.change({ pending: this.state.pending.filter((message) => message.cid !== cid) });
  }

  connect(surroundings: OutboxSurroundings): void {
    this.surroundings = surroundings;
  }

  /** Gives the way to close. */
  enter(): () => void {
    const release = registerOpenJournal(this.threadId);
    this.open = true;
    this.load();
    return () => {
      this.open = false;
      this.loads++;
      release();
    };
  }

  /** Brings back what was left unsent. */
  async load(): Promise<void> {
    const load = ++this.loads;
    this.change({ ready: false, storageNotice: undefined, draft: '' });
    if (!this.journal.secure()) {
      this.change({
        ready: true,
        storageNotice: NOTICES.notStored,
      });
      return;
    }
    const isCurrent = () => load === this.loads && this.isLive();
    try {
      const { draft, draftPhotos, messages } = await this.journal.load();
      if (!isCurrent()) return;
      this.surroundings?.photos.restore(draftPhotos);
      const { pending } = this.state;
      // Who comes back finds them as they are: the device can't tell which are on their way.
      this.change({ ready: true, draft, pending: pending.length > 0 ? pending : messages });
    } catch {
      if (!isCurrent()) return;
      this.change({ storageNotice: NOTICES.notOpened });
    }
  }

  async savePhotos(photos: readonly DraftPhoto[]): Promise<void> {
    if (!this.journal.valid()) throw new Error('Session changed. Reopen this chat.');
    if (this.journal.secure()) await this.journal.saveDraftPhotos(photos);
  }

  write(draft: string): void {
    // A late key stroke would bring back the text that is just being sent.
    if (isInputLocked(this.state) || !this.journal.valid()) return;
    this.change({ draft, draftNotice: undefined });
    if (!this.journal.secure()) return;
    this.journal.draft(draft).catch(() => {
      if (!this.isLive()) return;
      this.change({ storageNotice: NOTICES.draftNotSaved });
    });
  }

  /** Gives whether the reply went into the draft. */
  addReply(reply: string): boolean {
    const { text, error } = appendChatReply(this.state.draft, reply);
    if (error) this.change({ draftNotice: error });
    else this.write(text);
    return !error;
  }

  async send(): Promise<void> {
    const { surroundings, journal, state } = this;
    const { ready, sending } = state;
    const body = state.draft.trim();
    if (!surroundings) return;
    const { photos, simple, thread } = surroundings;
    if (simple && hasReplyGaps(body)) {
      this.change({ draftNotice: NOTICES.detailsMissing });
      return;
    }
    const isEmpty = !body && photos.photos.length === 0;
    if (!ready || !journal.valid() || sending || photos.busy || isEmpty) return;
    if (thread?.access !== 'OPEN') return;
    if (photos.photos.length > 0 && !thread.photos?.allowed) {
      this.change({ sendNotice: NOTICES.photosNotAllowed });
      return;
    }
    this.change({ sending: true, inputLocked: true });
    const message = state.unsaved ?? newMessage(body, photos.photos, !isOnline());
    const before = state.pending.findLast((one) => stateOfPending(one) === 'sending');
    if ((await this.save(message)) && this.isLive()) {
      this.surroundings?.photos.clear();
      this.change({
        unsaved: undefined,
        sendNotice: undefined,
        draft: '',
        policyBlocked: false,
        pending: [...this.state.pending, { ...message, queued: !isOnline() }],
        // What is kept on the device may wait for its turn.
        sending: !journal.secure(),
        inputLocked: false,
      });
      const { cid } = message;
      const next = async () => {
        const { pending } = this.state;
        // It may say something else without the one that it was written behind.
        if (pending.some((one) => one.cid === before?.cid && one.failed)) {
          await this.leaveUnsent(cid, { failed: true, reason: NOTICES.heldBack });
        } else if (isOnline() && !this.sendingWaiting && !pending.some(isWaiting)) {
          await this.deliver(cid);
        } else this.changeMessage(cid, { queued: true });
      };
      this.delivered = this.delivered.then(next, next);
      if (journal.secure()) return;
      await this.delivered;
    }
    this.change({ sending: false, inputLocked: false });
  }

  /** Gives whether the message may go out: it is safe on the device, or can leave at once. */
  private async save(message: PendingMessage): Promise<boolean> {
    if (!this.journal.secure()) {
      const mayGo = isOnline() && !this.state.unsaved;
      if (!mayGo) this.change({ sendNotice: NOTICES.cannotKeep });
      return mayGo;
    }
    try {
      await this.journal.enqueue(message);
      return true;
    } catch {
      this.change({
        unsaved: message,
        sendNotice: NOTICES.notSaved,
      });
      return false;
    }
  }

  /** Sends a pending message, unless it is on its way already. */
  async deliver(cid: string): Promise<void> {
    const message = this.state.pending.find((pending) => pending.cid === cid);
    if (!message || message.permanent || message.deliveredAfterRead !== undefined) return;
    // Also for whoever has left the chat since.
    if (!this.surroundings || !this.journal.valid() || !isOnline() || inFlight.has(cid)) return;
    const { api } = this.surroundings;
    inFlight.add(cid);
    atWork.set(this.threadId, this);
    this.changeMessage(cid, { failed: false, queued: false, reason: undefined });
    const { body, photos = [] } = message;
    await api.send(this.threadId, body, cid, ...(photos.length > 0 ? [photos] : [])).then(
      () => this.noteDelivery(cid),
      (error) => this.noteFailure(cid, error),
    );
    inFlight.delete(cid);
    atWork.delete(this.threadId);
  }

  private async noteFailure(cid: string, error: unknown): Promise<void> {
    if (!this.journal.valid()) return;
    const { refusedByPolicy, outcome } = sendOutcome(error);
    if (refusedByPolicy) this.change({ policyBlocked: true });
    await this.leaveUnsent(cid, outcome);
    this.surroundings?.onNotSent?.(error);
  }

  /** From here on only its writer sends it. */
  private async leaveUnsent(cid: string, outcome: MessageProgress): Promise<void> {
    if (this.journal.secure()) {
      await this.journal
        .fail(cid, outcome)
        .catch(() => this.change({ storageNotice: NOTICES.failureNotSaved }));
    }
    this.changeMessage(cid, { ...outcome, queued: false });
  }

  private async noteDelivery(cid: string): Promise<void> {
    if (this.journal.secure()) {
      await this.journal.remove(cid).catch(() => {
        if (!this.isLive()) return;
        this.change({ storageNotice: NOTICES.notTidied });
      });
    }
    if (!this.journal.valid()) return;
    this.changeMessage(cid, { deliveredAfterRead: this.surroundings?.readAt() });
    this.surroundings?.refresh();
  }

  /** Forgets the delivered messages that a read has brought back since. */
  settle(readAt: number): void {
    const pending = shownPending(this.state.pending, readAt);
    if (pending.length < this.state.pending.length) this.change({ pending });
  }

  /** Sends what waited for a connection, one after another. Called whenever that may have become possible. */
  async sendWaiting(): Promise<void> {
    const mayGoOn = () => this.isLive() && isOnline() && isInForeground();
    const { ready, pending } = this.state;
    if (this.sendingWaiting || !ready || !mayGoOn() || !pending.some(isWaiting)) return;
    if (this.surroundings?.thread?.access !== 'OPEN') return;
    this.sendingWaiting = true;
    await this.delivered;
    try {
      // What the person may do can have changed while there was no connection.
      const { access } = await this.surroundings.api.thread(this.threadId);
      if (this.state.sendNotice === NOTICES.notReconnected) this.change({ sendNotice: undefined });
      const tried = new Set<string>();
      while (access === 'OPEN' && mayGoOn()) {
        const next = this.state.pending.find((one) => isWaiting(one) && !tried.has(one.cid));
        if (!next) break;
        tried.add(next.cid);
        await this.deliver(next.cid);
      }
    } catch {
      if (this.isLive()) this.change({ sendNotice: NOTICES.notReconnected });
    }
    this.sendingWaiting = false;
  }

  /** Gives up a message that will never be taken. */
  async discard(cid: string): Promise<void> {
    try {
      if (this.journal.secure()) await this.journal.remove(cid);
      this.drop(cid);
    } catch {
      this.change({ storageNotice: NOTICES.notRemoved });
    }
  }

  /** Takes a message that was held back into the draft again. */
  async edit(cid: string): Promise<void> {
    const message = this.state.pending.find((pending) => pending.cid === cid);
    if (!message) return;
    try {
      if (this.journal.secure()) await this.journal.remove(cid, message.body);
    } catch {
      this.change({ storageNotice: NOTICES.notRestored });
      return;
    }
    if (!this.isLive()) return;
    this.change({ draft: message.body });
    this.drop(cid);
  }
}
