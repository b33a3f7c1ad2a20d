import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { type OrderParty, startOrderChat } from '../../../api/orderChats';
import { useClientMessageId } from '../../../desk-kit/write/messageDraft';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { firstMessageLabel } from './partyNames';

interface Props {
  to: OrderParty;
  orderId: string;
  onBack: () => void;
}

/** Begins a chat. The form stays until the list of chats knows the new one. */
export function FirstMessage({ to, orderId, onBack }: Props) {
  const [text, setText] = useState('');
  const messageId = useClientMessageId();
  const body = text.trim();
  const message = useWrite({
    send: () => startOrderChat(orderId, to.party, body, messageId.idFor(body)),
    failed: 'Could not send the message.',
    refresh: [['order-chats', orderId]],
  });

  const send = async () => {
    if (!(await message.run())) return;
    messageId.arrived();
    setText('');
  };
  return (
    <Stack gap={2}>
      <TextInput
        label={firstMessageLabel(to)}
        value={text}
        onChangeText={setText}
        editable={!message.busy}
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
