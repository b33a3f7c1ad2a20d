import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { type OrderParty, sendOrderChat, startOrderChat } from '../../../api/orders/orderChats';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { clientMessageId } from '../../../desk-kit/write/messageDraft';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { unlessArrived } from '../../chats/shared/messageFailure';
import { firstMessageLabel } from './partyNames';

interface Props {
  to: OrderParty;
  text: string;
  onText: (text: string) => void;
  orderId: string;
  onBack: () => void;
}

/**
 * Begins a chat. The form stays until the list of chats knows the new one, and as long as something is
 * typed: a colleague may have begun the chat meanwhile.
 */
export function FirstMessage({ to, text, onText, orderId, onBack }: Props) {
  const messageId = clientMessageId(`order ${orderId} ${to.party.type} ${to.party.id}`);
  const body = text.trim();
  const message = useWrite({
    send: () =>
      to.thread_id
        ? sendOrderChat(orderId, to.thread_id, body, messageId.idFor(body))
        : startOrderChat(orderId, to.party, body, messageId.idFor(body)),
    // The chat shows it.
    done: null,
    failed: unlessArrived(refusalOr('Could not send the message.')),
    refresh: [['order-chats', orderId]],
  });

  const send = async () => {
    if (!(await message.run())) return;
    messageId.arrived();
    onText('');
  };
  return (
    <Stack gap={2}>
      <TextInput
        label={firstMessageLabel(to)}
        value={text}
        onChangeText={onText}
        editable={!message.busy}
        autoFocus
      />
      <Outcome of={message} />
      <Row gap={2}>
        <Button variant="secondary" size="sm" onPress={onBack}>
          Back
        </Button>
        <Button size="sm" disabled={!body} loading={message.busy} onPress={send}>
          Send
        </Button>
      </Row>
    </Stack>
  );
}
