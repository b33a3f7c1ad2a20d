import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Card, ChatThread, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import type { OrderParty } from '../../../api/orderChats';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { orderChats } from '../queries';
import { FirstMessage } from './FirstMessage';
import { OrderParties } from './OrderParties';
import { orderChatApi } from './orderChatApi';
import { partyKey } from './partyNames';

const THREAD_HEIGHT = 400;

/** Chats between staff and everybody who has a part in an order. */
export const OrderChats = ({ orderId }: { orderId: string }) => (
  <ChatsOf key={orderId} orderId={orderId} />
);

interface ConversationProps {
  with: OrderParty;
  orderId: string;
  onBack: () => void;
}

/** The chat with one party, or the first message that begins it. */
const Conversation = ({ with: party, orderId, onBack }: ConversationProps) =>
  party.thread_id ? (
    <View style={{ height: THREAD_HEIGHT }}>
      <ChatThread api={orderChatApi(orderId)} threadId={party.thread_id} onBack={onBack} />
    </View>
  ) : (
    <FirstMessage to={party} orderId={orderId} onBack={onBack} />
  );

function ChatsOf({ orderId }: { orderId: string }) {
  const queries = useQueryClient();
  const read = useQuery(orderChats(orderId));
  const [selected, select] = useState<string>();
  // An open chat stays through a failed read: only a list that came can say that somebody has left.
  const parties: OrderParty[] = Array.isArray(read.data) ? read.data : [];
  const party = parties.find((one) => partyKey(one) === selected);

  const back = () => {
    select(undefined);
    refreshFamilies(queries, [['order-chats', orderId]]);
  };
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <ThemedText variant="heading">Chat with people on this order</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            They see the chat as Vemora Support in their own app. Your name is recorded with each
            message.
          </ThemedText>
        </Stack>
        {party ? (
          <Conversation key={selected} with={party} orderId={orderId} onBack={back} />
        ) : (
          <DeskRead
            of={read}
            afterFailure="goes"
            compact
            errorTitle="Could not load chats for this order."
          >
            {() => <OrderParties of={parties} onOpen={(one) => select(partyKey(one))} />}
          </DeskRead>
        )}
      </Stack>
    </Card>
  );
}
