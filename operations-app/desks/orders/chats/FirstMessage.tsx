import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { type OrderParty, sendOrderChat, startOrderChat } from '../../../api/orders/orderChats';
import type { Form } from '../../../desk-kit/form/useForm';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { clientMessageId } from '../../../desk-kit/write/messageDraft';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { unlessArrived } from '../../chats/shared/messageFailure';
import { firstMessageLabel } from './partyNames';

export type FirstMessageForm = Form<{ first: string }, object>;

interface Props {
  to: OrderParty;
  /** Kept where a reading that lacks the party for a moment leaves it alone. */
  form: FirstMessageForm;
  orderId: string;
  onBack: () => void;
}

/**
 * Begins a chat. The form stays until the list of chats knows the new one, and as long as something is
 * typed: a colleague may have begun the chat meanwhile.
 */
export function FirstMessage({ to, form, orderId, onBack }: Props) {
  const messageId = clientMessageId(`order ${orderId} ${to.party.type} ${to.party.id}`);
  const body = form.values.first.trim();
  const message = useWrite({
    form,
    send: () =>
      to.thread_id
        ? sendOrderChat(orderId, to.thread_id, body, messageId.idFor(body))
        : startOrderChat(orderId, to.party, body, messageId.idFor(body)),
    isKnownAgain: true,
    // The chat shows it.
    done: null,
    failed: unlessArrived(refusalOr('Could not send the message.')),
    refresh: [['order-chats', orderId]],
  });

  const send = async () => {
    if (await message.run()) messageId.arrived();
  };
  return (
    <Stack gap={2}>
      <TextInput
        label={firstMessageLabel(to)}
        {...form.field('first')}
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
