import type { ChatThreadData, ChatThreadMessage } from '../chatApi';
import { chatKindLabel, shortOrderNumber } from '../chatKinds';

/** Who the other party is and what the conversation is about, in one line. */
export function threadSubtitle(thread: ChatThreadData, simple: boolean): string {
  const { counterpart_type, kind, subject, order_id, support_status } = thread;
  return [
    chatKindLabel(counterpart_type, kind, simple),
    subject || (order_id && `Order ${shortOrderNumber(order_id)}`),
    support_status && `Case ${support_status.toLowerCase()}`,
  ]
    .filter(Boolean)
    .join(' · ');
}

/** Whether a message is about something else than the one before it. */
export function opensContextGroup(
  message: ChatThreadMessage,
  previous: ChatThreadMessage | undefined,
): boolean {
  if (!message.product_context && !message.order_context) return false;
  return (
    !previous ||
    (message.product_id ?? null) !== (previous.product_id ?? null) ||
    (message.order_id ?? null) !== (previous.order_id ?? null) ||
    Boolean(message.product_context) !== Boolean(previous.product_context) ||
    Boolean(message.order_context) !== Boolean(previous.order_context)
  );
}
