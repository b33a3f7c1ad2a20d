import { Button, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type OrderParty, sendOrderChat, startOrderChat } from '../../../api/orders/orderChats';
import { useForm } from '../../../desk-kit/form/useForm';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { messageId } from '../../../desk-kit/write/messageId';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { messageFailure } from '../../chats/shared/messageFailure';
import { firstMessageLabel, partyKey } from './partyNames';

/** A message that begins a chat, or joins the one that a colleague has begun meanwhile. */
export function useFirstMessage(to: OrderParty, orderId: string) {
  const form = useForm(
    { text: '' },
    { of: `${orderId} ${partyKey(to)}`, once: true, draft: 'message', isChat: true },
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
    refresh: [['order-chats', orderId]],
  });
  const { text } = form.values;
  return {
    ...message,
    text,
    change: (next: string) => {
      message.clear();
      form.set({ text: next });
    },
    /** The form stays as long as something is typed. */
    isBegun: text !== '' || message.busy,
  };
}

interface Props {
  of: ReturnType<typeof useFirstMessage>;
  to: OrderParty;
  onBack: () => void;
}

export function FirstMessage({ of: message, to, onBack }: Props) {
  const send = () => message.run();
  const isBlank = !message.text.trim();
  return (
    <Stack gap={2}>
      <SendOnEnter onSend={isBlank ? undefined : send}>
        <TextInput
          label={firstMessageLabel(to)}
          value={message.text}
          onChangeText={message.change}
          autoFocus
        />
      </SendOnEnter>
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" onPress={onBack}>
          Back
        </Button>
        <Button size="sm" disabled={isBlank} loading={message.busy} onPress={send}>
          Send
        </Button>
        <Outcome of={message} />
      </Row>
    </Stack>
  );
}
