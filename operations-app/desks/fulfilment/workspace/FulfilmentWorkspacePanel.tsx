import { LoadingSkeleton, Stack } from '@vemora/ui';
import type { AppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { OrderWorkspacePanel } from '../../orders/shared/OrderWorkspacePanel';
import { useOrderAhead } from '../../orders/shared/useOrderAhead';
import { fulfilmentWorkspace } from '../queries';
import { DeadlinesCard } from './DeadlinesCard';
import { FinanceCard } from './FinanceCard';
import { JourneyCard } from './journey/JourneyCard';
import { NotesCard } from './NotesCard';
import { OwnershipCard } from './ownership/OwnershipCard';
import { ProblemsCard } from './ProblemsCard';
import { PartCard } from './parts/PartCard';

interface Props {
  orderId: string;
  /** Opens the screens to which the order's buttons lead. */
  navigate: AppNavigation['goToScreen'];
}

/** One order as those see it who help it move: its owner, problems, timers and parcels. */
export function FulfilmentWorkspacePanel({ orderId, navigate }: Props) {
  const read = useRead(fulfilmentWorkspace(orderId));
  useOrderAhead(orderId);
  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Couldn't load this order"
      skeleton={<LoadingSkeleton shape="detail" label="Loading order" />}
    >
      {({ fulfilment }) => (
        <Stack gap={4}>
          <OwnershipCard of={fulfilment} orderId={orderId} />
          <ProblemsCard of={fulfilment.exceptions} />
          <DeadlinesCard of={fulfilment.deadlines} now={read.dataUpdatedAt} />
          {fulfilment.parts.map((part) => (
            <PartCard key={part.order_line_id} of={part} orderId={orderId} />
          ))}
          <JourneyCard of={fulfilment} />
          <FinanceCard of={fulfilment.finance} />
          <NotesCard of={fulfilment.notes} orderId={orderId} />
          <OrderWorkspacePanel orderId={orderId} navigate={navigate} hideOpenOrder />
        </Stack>
      )}
    </DeskRead>
  );
}
