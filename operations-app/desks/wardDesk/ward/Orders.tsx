import { Badge, Button, EmptyState, formatDateTime, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  openWardCustomerContact,
  type WardCustomerContact,
  type WardDetail,
  type WardOrder,
} from '../../../api/wardDesk/wardDesk';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { isLongEnough } from '../../../desk-kit/typedValues';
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
  const [form, setForm] = useState<{ orderId?: string; reason: string }>({ reason: '' });
  const [contacts, setContacts] = useState<Readonly<Record<string, string>>>({});
  const reveal = useWrite({
    send: (asked: { orderId: string; reason: string }) =>
      openWardCustomerContact(asked.orderId, asked.reason),
    // The contact itself shows.
    done: null,
    failed: 'Contact details could not be opened.',
  });
  const show = async (orderId: string) => {
    const shown = await reveal.run({ orderId, reason: form.reason.trim() });
    if (!shown) return;
    const { answer } = shown;
    setContacts((now) => ({ ...now, [answer.orderId]: contactLine(answer) }));
    // Another order's form may be open by now.
    setForm((now) => (now.orderId === orderId ? { reason: '' } : now));
  };
  const open = (orderId: string) => {
    setForm(({ reason }) => ({ orderId, reason }));
    reveal.clear();
  };
  if (orders.length === 0) {
    return <EmptyState compact icon="list" title="No orders in this ward yet." />;
  }
  return (
    <RecordList of={orders} rowKey="orderId">
      {(order) => {
        const { orderId, orderNumber, hasOpenProblem } = order;
        const contact = contacts[orderId];
        const isAsked = form.orderId === orderId && !contact;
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
              <SendForm
                of={reveal}
                label="Show contact"
                ready={isLongEnough(form.reason, 10)}
                onSend={() => show(orderId)}
                beside={
                  <Button variant="secondary" onPress={() => setForm({ reason: '' })}>
                    Cancel
                  </Button>
                }
              >
                <TextInput
                  label="Why you need to contact this customer (recorded)"
                  value={form.reason}
                  onChangeText={(reason) => setForm({ orderId, reason })}
                />
              </SendForm>
            )}
          </ListEntry>
        );
      }}
    </RecordList>
  );
}
