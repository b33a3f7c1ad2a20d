import type { OutboxMessage } from '../../journal/outboxMessage';
import type { MessageState } from '../../messages/messageRows';

export interface PendingMessage extends OutboxMessage {
  /**
   * The service has the message. It stays on screen until a read later than this one, in milliseconds,
   * shows it among the others, so that it never seems to be lost.
   */
  deliveredAfterRead?: number;
}

/** What a thread holds of its person's unsent words, and what it says about them. */
export interface OutboxState {
  /** The saved state has been read, or nothing can be saved. */
  ready: boolean;
  draft: string;
  pending: readonly PendingMessage[];
  /** A message that could not be saved; another try sends it under its first id. */
  unsaved?: OutboxMessage;
  sending: boolean;
  inputLocked: boolean;
  /** The messaging policy has refused a message since the last one was sent. */
  policyBlocked: boolean;
  storageNotice?: string;
  sendNotice?: string;
  /** About the text that is being written. */
  draftNotice?: string;
}

export const CLOSED_OUTBOX: OutboxState = {
  ready: false,
  draft: '',
  pending: [],
  sending: false,
  inputLocked: false,
  policyBlocked: false,
};

/** How far an unsent message has come. */
export function stateOfPending({
  failed,
  mayHaveArrived,
  queued,
  deliveredAfterRead,
}: PendingMessage): MessageState {
  if (deliveredAfterRead !== undefined) return 'sent';
  if (failed) return mayHaveArrived ? 'unanswered' : 'failed';
  return queued ? 'queued' : 'sending';
}

export const isWaiting = ({ queued, deliveredAfterRead }: PendingMessage): boolean =>
  queued === true && deliveredAfterRead === undefined;

/** The messages that the service may not have yet. */
export const unsentOf = (pending: readonly PendingMessage[]): readonly PendingMessage[] =>
  pending.filter(({ deliveredAfterRead }) => deliveredAfterRead === undefined);

/** Without the messages that a read, at the given time, shows among the others. */
export const shownPending = (
  pending: readonly PendingMessage[],
  readAt: number,
): readonly PendingMessage[] =>
  pending.filter(
    ({ deliveredAfterRead }) => deliveredAfterRead === undefined || deliveredAfterRead >= readAt,
  );

/** Whether the draft must stay as it is. */
export const isInputLocked = ({ ready, inputLocked, unsaved }: OutboxState): boolean =>
  !ready || inputLocked || unsaved !== undefined;
