import { Button, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type OrderParty, sendOrderChat, startOrderChat } from '../../../api/orders/orderChats';
import type { Form } from '../../../desk-kit/form/useForm';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { messageId } from '../../../desk-kit/write/messageId';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { useMessageFailure } from '../../chats/shared/useMessageFailure';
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
  const body = form.values.first.trim();
  const failureOf = useMessageFailure(refusalOr('Could not send the message.'));
  const message = useWrite({
    form,
    newKey: messageId,
    send: async (_, { keyFor }) => {
      const key = await keyFor('order chat', orderId, to.party.type, to.party.id, body);
      return to.thread_id
        ? sendOrderChat(orderId, to.thread_id, body, key)
        : startOrderChat(orderId, to.party, body, key);
    },
    // The chat shows it.
    done: null,
    failed: (error) => failureOf(error, body),
    refresh: [['order-chats', orderId]],
  });
  const send = () => message.run();

  return (
    <Stack gap={2}>
      <SendOnEnter onSend={body ? send : undefined}>
        <TextInput
          label={firstMessageLabel(to)}
          {...form.field('first')}
          editable={!message.busy}
          autoFocus
        />
      </SendOnEnter>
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
