import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { type OrderParty, startOrderChat } from '../../../api/orderChats';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { firstMessageLabel } from './partyNames';

const newMessageId = () => `${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;

interface Message {
  body: string;
  id: string;
}

interface Props {
  to: OrderParty;
  orderId: string;
  onBack: () => void;
}

/** Begins a chat. The form stays until the list of chats knows the new one. */
export function FirstMessage({ to, orderId, onBack }: Props) {
  const [text, setText] = useState('');
  // Sent again as it is, a message keeps its id: the answer may have got lost, not the message.
  const [tried, setTried] = useState<Message>();
  const send = useWrite({
    send: ({ body, id }: Message) => startOrderChat(orderId, to.party, body, id),
    failed: 'Could not send the message.',
    refresh: [['order-chats', orderId]],
  });
  const body = text.trim();

  const press = async () => {
    const message = tried?.body === body ? tried : { body, id: newMessageId() };
    setTried(message);
    if (!(await send.run(message))) return;
    setText('');
    setTried(undefined);
  };
  return (
    <Stack gap={2}>
      <TextInput
        label={firstMessageLabel(to)}
        value={text}
        onChangeText={setText}
        editable={!send.busy}
      />
      <Outcome of={send} />
      <Row gap={2}>
        <Button variant="secondary" size="sm" onPress={onBack}>
          Back
        </Button>
        <Button size="sm" disabled={!body} loading={send.busy} onPress={press}>
          Send
        </Button>
      </Row>
    </Stack>
  );
}
