import { Button, Card, formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, lastSix } from '../../../desk-kit/words';
import { statusLabel } from '../riskWords';

/** What else is known of the same person or business. */
export function RelatedRecords({ of: record }: { of: RiskCaseRecord }) {
  const { related_orders: orders, support_cases: cases } = record.subject;
  const { linkTo, linkOnTop } = useAppNavigation();
  return (
    <Card>
      <Stack>
        <Section title="Related orders">
          <RecordList plain of={orders} rowKey="order_id" empty="No orders recorded.">
            {({ order_id: orderId, state, parcel_state, line_state, created_at, in_dispute }) => (
              <RelatedLine
                actions={
                  <>
                    <Button variant="secondary" size="sm" {...linkTo('OrderDetail', { orderId })}>
                      Order
                    </Button>
                    {in_dispute && (
                      <Button variant="secondary" size="sm" {...linkTo('Disputes', { orderId })}>
                        Dispute
                      </Button>
                    )}
                  </>
                }
              >
                {joined(
                  orderId,
                  state,
                  parcel_state && `parcel ${parcel_state}`,
                  line_state && `line ${line_state}`,
                  formatDateTime(created_at),
                )}
              </RelatedLine>
            )}
          </RecordList>
        </Section>
        {cases.length > 0 && (
          <Section title="Support cases">
            {cases.map(({ case_id, status, priority, created_at }) => (
              <RelatedLine key={case_id}>
                {joined(`Case ${lastSix(case_id)}`, status, priority, formatDateTime(created_at))}
              </RelatedLine>
            ))}
          </Section>
        )}
        {record.other_signals.length > 0 && (
          <Section title="Other signals on this subject">
            {record.other_signals.map(
              ({ flag_id: flagId, label, severity, status, created_at }) => (
                <RelatedLine
                  key={flagId}
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      accessibilityLabel={`Open ${label}`}
                      {...linkOnTop('RiskCase', { flagId })}
                    >
                      Open
                    </Button>
                  }
                >
                  {joined(label, severity, statusLabel(status), formatDateTime(created_at))}
                </RelatedLine>
              ),
            )}
          </Section>
        )}
      </Stack>
    </Card>
  );
}

const RelatedLine = ({ actions, children }: { actions?: ReactNode; children: string }) => (
  <ActionsBeside actions={actions}>
    <ThemedText variant="bodySmall">{children}</ThemedText>
  </ActionsBeside>
);
