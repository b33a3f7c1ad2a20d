import { Button, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type OrderParty, sendOrderChat, startOrderChat } from '../../../api/orders/orderChats';
import { useForm } from '../../../desk-kit/form/useForm';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { messageId } from '../../../desk-kit/write/messageId';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { messageFailure } from '../../chats/shared/messageFailure';
import { useIsComing } from '../../chats/shared/useIsComing';
import { firstMessageLabel, partyKey } from './partyNames';

/** A message that begins a chat, or joins the one that a colleague has begun meanwhile. */
export function useFirstMessage(to: OrderParty, orderId: string) {
  const form = useForm(
    { text: '' },
    { of: `${orderId} ${partyKey(to)}`, once: true, draft: 'message', inARow: true },
  );
  const message = useWrite({
    form,
    newKey: messageId,
    send: (_, { key }) => {
      const body = form.toSend('text', '');
      return to.thread_id
        ? sendOrderChat(orderId, to.thread_id, body, key)
        : startOrderChat(orderId, to.party, body, key);
    },
    // The chat shows it.
    done: null,
    failed: messageFailure(refusalOr('Could not send the message.')),
    refresh: [['order-chats', orderId], 'human-chat-thread'],
  });
  const isBlank = !form.has('text');
  // Until the chat stands in its place.
  const { isComing, send } = useIsComing(message);
  return {
    ...message,
    send,
    isComing: isBlank && isComing,
    field: form.field('text'),
    isBlank,
    /** The form stays as long as something is typed. */
    isBegun: form.values.text !== '' || message.busy,
  };
}

interface Props {
  of: ReturnType<typeof useFirstMessage>;
  to: OrderParty;
  onBack: () => void;
}

export function FirstMessage({ of: message, to, onBack }: Props) {
  return (
    <Stack gap={2}>
      <SendOnEnter onSend={message.isBlank ? undefined : message.send}>
        <TextInput label={firstMessageLabel(to)} {...message.field} autoFocus />
      </SendOnEnter>
      <Outcome of={message} />
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" onPress={onBack}>
          Back
        </Button>
        <Button
          size="sm"
          disabled={message.isBlank}
          loading={message.isComing}
          onPress={message.send}
        >
          Send
        </Button>
      </Row>
    </Stack>
  );
}
