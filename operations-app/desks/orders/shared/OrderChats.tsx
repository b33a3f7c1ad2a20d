import { useQueryClient } from '@tanstack/react-query';
import { Card, ChatThread, Section } from '@vemora/ui';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { OrderParty } from '../../../api/orders/orderChats';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { useTellsNotSent } from '../../chats/shared/useTellsNotSent';
import { FirstMessage, useFirstMessage } from '../chats/FirstMessage';
import { OrderParties } from '../chats/OrderParties';
import { orderChatApi, orderChatName } from '../chats/orderChatApi';
import { partyKey } from '../chats/partyNames';
import { orderChats } from '../queries';

const THREAD_HEIGHT = 400;

/** Chats between staff and everybody who has a part in an order. */
export const OrderChats = ({ orderId }: { orderId: string }) => (
  <ChatsOf key={orderId} orderId={orderId} />
);

function ChatsOf({ orderId }: { orderId: string }) {
  const queries = useQueryClient();
  const read = useRead(orderChats(orderId));
  const [selected, select] = useState<string>();
  const parties: OrderParty[] = Array.isArray(read.data) ? read.data : [];
  const party = parties.find((one) => partyKey(one) === selected);

  const back = () => {
    select(undefined);
    refreshFamilies(queries, [['order-chats', orderId]]);
  };
  return (
    <Card>
      <Section
        title="Chat with people on this order"
        description="They see the chat as Vemora Support in their own app. Your name is recorded with each message."
      >
        <DeskRead
          // Only a list that came can say that somebody has left the order.
          of={party ? { ...read, oldAnswer: 'stays' } : read}
          compact
          errorTitle="Could not load chats for this order."
        >
          {() =>
            party ? (
              <Conversation key={selected} with={party} orderId={orderId} onBack={back} />
            ) : (
              <OrderParties of={parties} onOpen={(one) => select(partyKey(one))} />
            )
          }
        </DeskRead>
      </Section>
    </Card>
  );
}

interface ConversationProps {
  with: OrderParty;
  orderId: string;
  onBack: () => void;
}

/** The chat with one party, or the first message that begins it. */
function Conversation({ with: party, orderId, onBack }: ConversationProps) {
  const first = useFirstMessage(party, orderId);
  const { thread_id: thread } = party;
  const { place, onNotSent } = useTellsNotSent(orderChatName(orderId, partyKey(party)));
  // Its field takes the focus only once the first one has gone: whoever writes on would go on in the other.
  const [isAlone, setAlone] = useState(!first.isBegun);
  useEffect(() => setAlone(!first.isBegun), [first.isBegun]);
  // A new chat has no field of its own until it is read.
  const [hasField, setHasField] = useState(Boolean(thread));
  return (
    <>
      {(!hasField || first.isBegun) && <FirstMessage of={first} to={party} onBack={onBack} />}
      {thread && (
        <View key={String(isAlone)} ref={place} style={{ height: THREAD_HEIGHT }}>
          <ChatThread
            api={orderChatApi(orderId, thread, () => setHasField(true))}
            threadId={orderChatName(orderId, thread)}
            onBack={onBack}
            onNotSent={onNotSent}
            autoFocus={isAlone}
          />
        </View>
      )}
    </>
  );
}
