import type { ChatPhoto, ChatPhotoGate } from '../photos/chatPhoto';

/** Names the other party of a conversation. */
export type ChatKind = 'CUSTOMER' | 'MERCHANT' | 'RIDER' | 'FACILITY' | 'SUPPORT' | 'AGENT';

export interface ChatThreadMessage {
  /** Unique within the thread. */
  message_id: string;
  /** The signed-in person wrote it. */
  mine: boolean;
  /** Empty where the message is only photos. */
  body: string;
  photos?: ChatPhoto[];
  created_at: string;
  /** "READ" once the other party has read one's own message. */
  status?: string;
  product_id?: string | null;
  order_id?: string | null;
  /** What the message is about, for the host to draw. */
  product_context?: object | null;
  order_context?: object | null;
}

export interface ChatThreadData {
  thread_id: string;
  kind?: string;
  /** The other party's name. */
  counterpart: string;
  counterpart_type: ChatKind;
  counterpart_avatar_url?: string | null;
  subject?: string | null;
  order_id?: string | null;
  support_status?: string | null;
  /** The person may write when this is "OPEN", and only read otherwise. */
  access: string;
  /** Says why nothing can be written. */
  access_note?: string | null;
  /** A warning about the whole conversation. */
  notice?: string | null;
  /** Shown once the messaging policy has refused a message. */
  blocked_notice?: string | null;
  /** Left out by an adapter that can't send photos: none can then be added, and none gets lost. */
  photos?: ChatPhotoGate | null;
  /** Oldest first. */
  messages: ChatThreadMessage[];
  has_older?: boolean;
  older_cursor?: string | null;
  /** The person's own history begins after this time. */
  history_after?: string | null;
  parcel_context?: { order_number?: string | null } | null;
  product_context?: { merchant_product_id?: string | null } | null;
}

export interface ChatInboxEntry {
  /** The thread's id. */
  id: string;
  /** Where the conversation comes from. "MERCHANT_PAIR" may open in a view of its own. */
  source: string;
  kind: ChatKind;
  thread_kind?: string | null;
  title: string;
  preview?: string | null;
  last_activity_at?: string | null;
  unread_count: number;
  avatar_url?: string | null;
  order_id?: string | null;
  case_status?: string | null;
  access?: string | null;
}

export interface ChatInboxPage {
  entries: ChatInboxEntry[];
  next_cursor?: string | null;
}

/** A ready text for the message box. */
export interface ReplyTemplate {
  id: string;
  label: string;
  text: string;
  /** The heading under which it stands. */
  category?: string | null;
  /** False hides it. */
  usable?: boolean;
  /** The person wrote it. */
  own?: boolean;
  /** The details that the text still lacks. */
  missing: unknown[];
}

export interface OutgoingPhoto {
  dataBase64: string;
}

export interface InboxQuery {
  q?: string;
  kind?: ChatKind;
}

export interface OpenChatOptions {
  fulfillmentGroupId?: string;
  with?: string;
  facility?: string;
  node?: ChatNode;
}

/** A node of the partner network for which an application acts. */
export interface ChatNode {
  type: string;
  id: string;
}

interface OpenedThread {
  thread_id: string;
}

/** What a host gives the chat pieces to work with, over endpoints of its own. All may fail. */
export interface ChatApi {
  /** Needed unless there is `inboxPage`. */
  inbox?(query: InboxQuery): Promise<ChatInboxEntry[]>;
  /** @param query `after` is absent for the first page. */
  inboxPage?(query: InboxQuery & { unread: boolean; after?: string }): Promise<ChatInboxPage>;
  /** The newest messages, or the page before a cursor. */
  thread(threadId: string, options?: { before: string }): Promise<ChatThreadData>;
  /** @param clientMessageId Stays the same when a message is sent again, so that it arrives once. */
  send(
    threadId: string,
    body: string,
    clientMessageId: string,
    photos?: OutgoingPhoto[],
  ): Promise<unknown>;
  /** @param through When the newest message that was seen was written. */
  read(threadId: string, through: string): Promise<unknown>;
  /** Takes the thread out of the person's own list. */
  remove?(threadId: string): Promise<unknown>;
  refreshPhoto?(threadId: string, photoId: string): Promise<ChatPhoto>;
  reportPhoto?(threadId: string, photoId: string, reason: string): Promise<unknown>;
  replyTemplates?(thread: ChatThreadData): Promise<{ templates: ReplyTemplate[] }>;
  /** Answers at once. */
  quickReplies?(thread: ChatThreadData): ReplyTemplate[];
  startSupport?(subject: string, clientRequestId: string): Promise<OpenedThread>;
  openDesk?(to: string): Promise<OpenedThread>;
  open?(options: OpenChatOptions): Promise<OpenedThread>;
}
