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
import { useWrite } from '../../../desk-kit/write/useWrite';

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
                    onPress={() => setAsked(orderId)}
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
                onShown={(shown) => setContacts({ ...contacts, [orderId]: contactLine(shown) })}
                onCancel={() => setAsked(undefined)}
              />
            )}
          </ListEntry>
        );
      }}
    </RecordList>
  );
}

interface AskProps {
  of: WardOrder;
  onShown: (contact: WardCustomerContact) => void;
  onCancel: () => void;
}

/** Why this customer must be contacted: it is recorded with them, and never with the next one. */
function AskForContact({ of: { orderId, orderNumber }, onShown, onCancel }: AskProps) {
  const form = useForm(
    { reason: '' },
    { of: { id: orderId, name: orderNumber }, kinds: { reason: atLeast(10) }, once: true },
  );
  const reveal = useWrite({
    form,
    send: () => openWardCustomerContact(orderId, form.toSend('reason')),
    // The contact itself shows.
    done: null,
    failed: 'Contact details could not be opened.',
  });
  return (
    <SendForm
      of={reveal}
      label="Show contact"
      onSend={async () => {
        const shown = await reveal.run();
        if (shown) onShown(shown.answer);
      }}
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
