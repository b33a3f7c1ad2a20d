/** A message that was sent on this device and that the service has not confirmed yet. */
export interface OutboxMessage {
  /** The id under which the message is sent, each time anew, so that it is delivered only once. */
  cid: string;
  body: string;
  createdAt: string;
  /** Sending failed; it is sent again only when the person asks for it. */
  failed?: boolean;
  /** Its answer got lost: the service may have the message. */
  mayHaveArrived?: boolean;
  /** Waits for a connection. */
  queued?: boolean;
  /** Why sending failed, as shown to the person. */
  reason?: string;
  /** Sending will never succeed. */
  permanent?: boolean;
  /** The messaging policy held back this one message; its text may be changed and sent anew. */
  editableRejected?: boolean;
  photos?: { dataBase64: string }[];
  /** Each photo as a data address, in the order of `photos`. */
  previews?: string[];
}

/** What a message says about its way to the service. */
export type MessageProgress = Partial<
  Pick<
    OutboxMessage,
    'failed' | 'mayHaveArrived' | 'queued' | 'reason' | 'permanent' | 'editableRejected'
  >
>;

/** Whether a stored value can be sent at all. */
export const isOutboxMessage = (value: unknown): value is OutboxMessage =>
  typeof value === 'object' &&
  value !== null &&
  'cid' in value &&
  typeof value.cid === 'string' &&
  'body' in value &&
  typeof value.body === 'string';
