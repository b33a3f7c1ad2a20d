import { Card, Section, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { ModuleActions } from '../../../desk-kit/ModuleActions';
import { joined, lastEight } from '../../../desk-kit/words';
import { useModulePanel } from '../../../desk-kit/workspaceAccess';
import { RefundReview } from '../refund/RefundReview';

/** The money that was asked for. Only Finance can move it. */
export function Refunds({ c }: { c: DisputeCase }) {
  const mayReview = useModulePanel('FINANCE');
  const refunds = c.workspace.lines.flatMap((line) => line.refunds);
  return (
    <Card>
      <Section title="Refunds">
        {refunds.length === 0 && (
          <ThemedText tone="muted">No refund request on this order.</ThemedText>
        )}
        {!mayReview &&
          refunds.map(({ refund_id, amount, status }) => (
            <ThemedText key={refund_id}>
              {`${joined(lastEight(refund_id), amount, status)} — approval needs Finance access.`}
            </ThemedText>
          ))}
        {refunds.length > 0 && (
          <ModuleActions module="FINANCE">
            <RecordList of={refunds} rowKey="refund_id">
              {({ refund_id }) => (
                <ListEntry>
                  <RefundReview refundId={refund_id} />
                </ListEntry>
              )}
            </RecordList>
          </ModuleActions>
        )}
      </Section>
    </Card>
  );
}
