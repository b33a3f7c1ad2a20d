import { LoadingSkeleton, Stack } from '@vemora/ui';
import type { AppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useModulePanel, useWorkerModules } from '../../../desk-kit/workspaceAccess';
import { OrderLines } from '../workspace/OrderLines';
import { OrderPayments } from '../workspace/OrderPayments';
import { OrderPaymentTrackingPanel } from '../workspace/OrderPaymentTrackingPanel';
import { OrderSummary } from '../workspace/OrderSummary';
import { OrderTimeline } from '../workspace/OrderTimeline';
import { OrderChats } from './OrderChats';
import { orderWorkspace } from './orderWorkspaceRead';
import { useOrderAhead } from './useOrderAhead';

interface Props {
  orderId: string;
  /** Opens the screens to which the order's buttons lead. */
  navigate: AppNavigation['goToScreen'];
  /** For hosts that show the full order themselves. */
  hideOpenOrder?: boolean;
}

/** The one picture of an order that every desk shows, with the ways to those that can act on it. */
export function OrderWorkspacePanel({ orderId, navigate, hideOpenOrder = false }: Props) {
  const read = useRead(orderWorkspace(orderId));
  const modules = useWorkerModules();
  const mayChat = useModulePanel('CHAT');
  useOrderAhead(orderId);
  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Couldn't load this order"
      skeleton={<LoadingSkeleton shape="detail" label="Loading order" />}
    >
      {(workspace) => (
        <Stack gap={4}>
          <OrderSummary
            of={workspace}
            modules={modules}
            navigate={navigate}
            hideOpenOrder={hideOpenOrder}
          />
          <OrderLines of={workspace} />
          {mayChat && <OrderChats orderId={orderId} />}
          <OrderPayments of={workspace} />
          {/* It reads again when a payment changes or something happens to the order. */}
          <OrderPaymentTrackingPanel
            key={JSON.stringify([workspace.payments, workspace.timeline])}
            orderId={orderId}
          />
          <OrderTimeline of={workspace} />
        </Stack>
      )}
    </DeskRead>
  );
}
