import { Section } from '@vemora/ui';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { WithinRecord } from '../../../desk-kit/place/usePageTitle';
import { useModulePanel } from '../../../desk-kit/workspaceAccess';
import { OrderChats } from '../../orders/shared/OrderChats';
import { OrderWorkspacePanel } from '../../orders/shared/OrderWorkspacePanel';

interface Props {
  orderId: string;
}

/** The chats of the order, for workers who don't see them in its record. */
export function CaseChats({ orderId }: Props) {
  const mayChat = useModulePanel('CHAT');
  const seesRecord = useModulePanel('ORDERS');
  return mayChat && !seesRecord && <OrderChats orderId={orderId} />;
}

/** What the Order Desk shows of the order. */
export function CaseOrderRecord({ orderId }: Props) {
  const seesRecord = useModulePanel('ORDERS');
  const { goToScreen } = useAppNavigation();
  return (
    seesRecord && (
      <Section title="Order record (Order Desk)">
        <WithinRecord value>
          <OrderWorkspacePanel orderId={orderId} navigate={goToScreen} hideOpenOrder />
        </WithinRecord>
      </Section>
    )
  );
}
