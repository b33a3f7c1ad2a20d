import { Badge, Button, EmptyState, formatDateTime, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  openWardCustomerContact,
  type WardCustomerContact,
  type WardDetail,
  type WardOrder,
} from '../../../api/wardDesk/wardDesk';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, sentenceCode } from '../../../desk-kit/words';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';

const orderLine = (order: WardOrder): string =>
  joined(
    formatDateTime(order.placedAt),
    sentenceCode(order.fulfillmentType),
    order.customerFirstName,
    order.merchants.join(', '),
  );

const contactLine = ({ customerName, phone }: WardCustomerContact): string =>
  `${customerName} · ${phone ?? 'no phone number on the account'}`;

/** The ward's orders. Of a customer only the first name shows, until a worker says why they need more. */
export function Orders({ of: { orders } }: { of: WardDetail }) {
  /** The order whose customer is asked for. */
  const [asked, setAsked] = useState<string>();
  const [contacts, setContacts] = useState<Readonly<Record<string, string>>>({});
  const reveal = useWrite({
    send: ({ orderId, reason }: Ask) => openWardCustomerContact(orderId, reason),
    // The contact itself shows.
    done: null,
    failed: 'Contact details could not be opened.',
  });
  const open = (orderId: string) => {
    setAsked(orderId);
    reveal.clear();
  };
  const show = (contact: WardCustomerContact) => {
    setContacts((now) => ({ ...now, [contact.orderId]: contactLine(contact) }));
    // Another order's form may be open by now.
    setAsked((now) => (now === contact.orderId ? undefined : now));
  };
  if (orders.length === 0) {
    return <EmptyState compact icon="list" title="No orders in this ward yet." />;
  }
  return (
    <RecordList of={orders} rowKey="orderId">
      {(order) => {
        const { orderId, orderNumber, hasOpenProblem } = order;
        const contact = contacts[orderId];
        const isAsked = asked === orderId && !contact;
        return (
          <ListEntry>
            <RecordLine
              title={orderNumber}
              mark={
                <Badge tone={hasOpenProblem ? 'alert' : 'neutral'}>
                  {hasOpenProblem ? 'Problem open' : sentenceCode(order.state)}
                </Badge>
              }
              lines={[orderLine(order)]}
              actions={
                hasOpenProblem &&
                !contact &&
                !isAsked && (
                  <Button
                    variant="secondary"
                    size="sm"
                    accessibilityLabel={`Contact customer of ${orderNumber}`}
                    onPress={() => open(orderId)}
                  >
                    Contact customer
                  </Button>
                )
              }
            >
              {contact && <ThemedText selectable>{contact}</ThemedText>}
            </RecordLine>
            {isAsked && hasOpenProblem && (
              <AskForContact
                of={order}
                reveal={reveal}
                onShown={show}
                onCancel={() => setAsked(undefined)}
              />
            )}
          </ListEntry>
        );
      }}
    </RecordList>
  );
}

interface Ask {
  orderId: string;
  reason: string;
}

interface AskProps {
  of: WardOrder;
  /** It outlives the form: another one may be opened before its answer comes. */
  reveal: Write<WardCustomerContact, Ask>;
  onShown: (contact: WardCustomerContact) => void;
  onCancel: () => void;
}

/** Why this customer must be contacted: it is recorded with them, and never with the next one. */
function AskForContact({ of: { orderId, orderNumber }, reveal, onShown, onCancel }: AskProps) {
  const form = useForm(
    { reason: '' },
    { of: { id: orderId, name: orderNumber }, kinds: { reason: atLeast(10) }, once: true },
  );
  const ask = reveal.with({ form });
  const send = async () => {
    const shown = await ask.run({ orderId, reason: form.toSend('reason') });
    if (shown) onShown(shown.answer);
  };
  return (
    <SendForm
      of={{ ...ask, outcome: reveal.outcome }}
      label="Show contact"
      onSend={send}
      beside={
        <Button variant="secondary" onPress={onCancel}>
          Cancel
        </Button>
      }
    >
      <TextInput
        label="Why you need to contact this customer (recorded)"
        {...form.field('reason')}
      />
    </SendForm>
  );
}
