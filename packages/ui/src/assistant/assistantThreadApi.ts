/** An action that the assistant offers under its answer. The application carries it out. */
export interface AssistantProposal {
  /** "navigate" opens a screen; "endpoint" would change something at the service. */
  kind: 'navigate' | 'endpoint';
  /** Names the action. */
  action: string;
  /** What the button says. */
  label: string;
  /** The screen to open, by its route name, and what to open it with. */
  screen?: string;
  params?: Record<string, unknown>;
}

export interface AssistantMessage {
  /** Unique within its conversation. */
  message_id: string;
  /** The worker's own messages come in, the assistant's go out. */
  direction: 'INBOUND' | 'OUTBOUND';
  text: string;
  proposals?: AssistantProposal[] | null;
  created_at: string;
}

export interface AssistantMessagePage {
  /** The conversation's title. */
  label: string;
  /** Oldest first. */
  messages: AssistantMessage[];
  /** Where the next older page begins; nothing on the oldest. */
  next_cursor?: string | null;
}

/** One conversation in a list. */
export interface AssistantThreadEntry {
  conversation_id: string;
  label: string;
  /** What the conversation is about, as "ORDER"; null for a general one. */
  context_type: string | null;
  /** The last message. */
  preview: string;
  last_message_at: string;
  unread_count: number;
}

export interface AssistantThreadPage {
  entries: AssistantThreadEntry[];
  next_cursor: string | null;
}

export interface AssistantTurnRequest {
  /** Empty when a photo goes alone. */
  text: string;
  /** Stays the same over every try of one turn. */
  clientRequestId: string;
  /** Absent while none is known. */
  conversationId?: string;
  /** The worker asked for a new chat, which this turn begins. */
  newConversation?: true;
  image?: { image_base64: string; media_type: string };
}

export interface AssistantTurnAnswer {
  /** The conversation in which the turn landed. */
  conversation_id: string;
  text: string;
}

/** What the assistant's screens need of a service. The optional members add paging and safe-keeping. */
export interface AssistantThreadApi {
  turn(request: AssistantTurnRequest): Promise<AssistantTurnAnswer>;
  messages(conversationId: string): Promise<AssistantMessagePage>;
  threads(search?: string): Promise<AssistantThreadEntry[]>;
  /** @param newestAt When the newest message that was shown was written. */
  markRead(conversationId: string, newestAt?: string): Promise<unknown>;
  threadPage?(
    search?: string,
    cursor?: string,
    options?: { generalOnly?: boolean; unreadOnly?: boolean },
  ): Promise<AssistantThreadPage>;
  /** Without a cursor the newest page. */
  messagePage?(conversationId: string, cursor?: string): Promise<AssistantMessagePage>;
  /** Keeps each turn on the device until it is answered, apart from those of other scopes. */
  recoveryScope?: string;
}
