import type { AssistantRequest } from './assistantRequest';
import type { ShownHistory } from './conversationRules';

export interface ConversationState extends ShownHistory {
  conversationId?: string;
  /** The conversation's own title. */
  label?: string;
  loading: boolean;
  loadFailed: boolean;
  loadingOlder: boolean;
  /** A turn or a refresh is on its way. */
  busy: boolean;
  error?: string;
  /** The last answer arrived, but this conversation could not be read again. */
  needsRefresh?: string;
  /** A request of which nobody knows whether it arrived. Nothing else is sent before it. */
  pending?: AssistantRequest;
  /** The service has the pending one, and won't take it as it is. */
  refused?: boolean;
  savedRequestFailed: boolean;
  /** The worker wants a new conversation, which the next turn begins. */
  newChatAsked: boolean;
  /** The worker has asked about locking the application. */
  showsLockSettings: boolean;
}

export const OPENING: ConversationState = {
  messages: [],
  loading: true,
  loadFailed: false,
  loadingOlder: false,
  busy: false,
  savedRequestFailed: false,
  newChatAsked: false,
  showsLockSettings: false,
};

/** Whether nothing may be sent until the conversation itself is in order. */
export const isInputHeld = (state: ConversationState): boolean =>
  state.loading ||
  state.loadFailed ||
  state.loadingOlder ||
  state.savedRequestFailed ||
  state.needsRefresh !== undefined;

export const canSendNew = (state: ConversationState): boolean =>
  !state.busy && !state.pending && !isInputHeld(state);

/** A new chat that nobody has written in yet needs no other. */
export const canStartNewChat = (state: ConversationState): boolean =>
  canSendNew(state) && !(state.newChatAsked && !state.conversationId);

/** One thing at a time: a turn brings a new page, which an older one must not meet. */
export const canLoadOlder = (state: ConversationState): boolean =>
  state.cursor !== undefined && !state.busy && !state.loadingOlder && !state.needsRefresh;
