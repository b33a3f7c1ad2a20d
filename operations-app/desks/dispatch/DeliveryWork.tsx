import { Card, Section, ThemedText } from '@vemora/ui';
import { NamedRecord } from '../../desk-kit/outcome/NamedRecord';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { lastEight } from '../../desk-kit/words';
import { OrderChats } from '../orders/shared/OrderChats';
import { AssignPanel } from './assignment/AssignPanel';
import { assignmentMode } from './assignment/assignmentWords';
import { deliveryTitle, pickedUpWords } from './board/deliveryWords';
import type { SelectedDelivery } from './board/useSelectedDelivery';
import { OrderButtons } from './OrderButtons';

interface Props {
  delivery: SelectedDelivery;
  mayChat: boolean;
}

/** What can be done for one delivery. */
export function DeliveryWork({ delivery, mayChat }: Props) {
  const { order_id: orderId, state } = delivery.row;
  const mode = assignmentMode(delivery.row);
  usePageTitle({ record: deliveryTitle(delivery.row) });
  return (
    <NamedRecord name={deliveryTitle(delivery.row)}>
      {mode ? (
        <AssignPanel key={state} {...{ delivery, mode }} />
      ) : (
        <Card>
          <Section title={`Order ${lastEight(orderId)} · ${state}`}>
            <ThemedText>{pickedUpWords(delivery.row)}</ThemedText>
            <OrderButtons orderId={orderId} />
          </Section>
        </Card>
      )}
      {mayChat && <OrderChats orderId={orderId} />}
    </NamedRecord>
  );
}
