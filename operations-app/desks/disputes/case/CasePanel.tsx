import { LoadingSkeleton, Stack } from '@vemora/ui';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { OrderWorkspacePanel } from '../../orders/shared/OrderWorkspacePanel';
import { useOrderAhead } from '../../orders/shared/useOrderAhead';
import { complaintCase } from '../queries';
import { Claim } from './Claim';
import { DecisionBlock } from './DecisionBlock';
import { Evidence } from './Evidence';
import { EvidenceChecklist } from './EvidenceChecklist';
import { Refunds } from './Refunds';
import { RiskContext } from './RiskContext';

/** One complaint, from what the customer states to the decision and the money. */
export function CasePanel({ orderId }: { orderId: string }) {
  const read = useRead(complaintCase(orderId));
  useOrderAhead(orderId);
  const { goToScreen } = useAppNavigation();
  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Couldn't load this dispute"
      skeleton={<LoadingSkeleton shape="detail" label="Loading case" />}
    >
      {(c) => (
        <Stack gap={4}>
          <Claim c={c} readAt={read.dataUpdatedAt} />
          <EvidenceChecklist c={c} />
          <Evidence c={c} />
          <RiskContext of={c.risk} />
          <DecisionBlock c={c} />
          <Refunds c={c} />
          <OrderWorkspacePanel orderId={c.order_id} navigate={goToScreen} hideOpenOrder />
        </Stack>
      )}
    </DeskRead>
  );
}
