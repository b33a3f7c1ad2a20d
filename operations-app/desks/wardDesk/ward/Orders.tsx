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

const kinds = { reason: atLeast(10) };

/** The ward's orders. Of a customer only the first name shows, until a worker says why they need more. */
export function Orders({ of: { orders } }: { of: WardDetail }) {
  /** The order whose customer is asked for. */
  const [asked, setAsked] = useState<WardOrder>();
  const [contacts, setContacts] = useState<Readonly<Record<string, string>>>({});
  // Why this customer must be contacted is recorded with them, and never with the next one.
  const form = useForm(
    { reason: '' },
    { of: asked && { id: asked.orderId, name: asked.orderNumber }, kinds, once: true },
  );
  const reveal = useWrite({
    form,
    send: (orderId: string) => openWardCustomerContact(orderId, form.toSend('reason')),
    // The contact itself shows.
    done: null,
    failed: 'Contact details could not be opened.',
  });
  const show = async (orderId: string) => {
    const shown = await reveal.run(orderId);
    // Also where its form has closed meanwhile: the service has recorded it.
    if (shown)
      setContacts((now) => ({ ...now, [shown.answer.orderId]: contactLine(shown.answer) }));
  };
  if (orders.length === 0) {
    return <EmptyState compact icon="list" title="No orders in this ward yet." />;
  }
  return (
    <RecordList of={orders} rowKey="orderId">
      {(order) => {
        const { orderId, orderNumber, hasOpenProblem } = order;
        const contact = contacts[orderId];
        const isAsked = asked?.orderId === orderId && !contact;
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
                    onPress={() => {
                      reveal.clear();
                      setAsked(order);
                    }}
                  >
                    Contact customer
                  </Button>
                )
              }
            >
              {contact && <ThemedText selectable>{contact}</ThemedText>}
            </RecordLine>
            {isAsked && hasOpenProblem && (
              <SendForm
                of={reveal}
                label="Show contact"
                onSend={() => show(orderId)}
                beside={
                  <Button
                    variant="secondary"
                    onPress={() => {
                      form.reset();
                      setAsked(undefined);
                    }}
                  >
                    Cancel
                  </Button>
                }
              >
                <TextInput
                  label="Why you need to contact this customer (recorded)"
                  {...form.field('reason')}
                />
              </SendForm>
            )}
          </ListEntry>
        );
      }}
    </RecordList>
  );
}
