import { Card, formatDateTime, formatUgx, Section, ThemedText } from '@vemora/ui';
import type {
  OrderFlag,
  OrderSupportCase,
  OrderWorkspace,
} from '../../../api/orders/orderWorkspace';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, lastSix, lowerCodeFirstGap } from '../../../desk-kit/words';

/** The order's money, and what was raised about it. */
export function OrderPayments({ of: { payments, flags, support_cases } }: { of: OrderWorkspace }) {
  return (
    <Card>
      <Section title="Payments">
        <RecordList plain of={payments} rowKey="payment_intent_id" empty="No payment recorded.">
          {({ amount, provider, state, created_at }) => (
            <ThemedText>
              {joined(formatUgx(amount), provider, state, formatDateTime(created_at))}
            </ThemedText>
          )}
        </RecordList>
        {flags.length > 0 && <ThemedText variant="subheading">Operations flags</ThemedText>}
        {flags.map((flag) => (
          <ThemedText key={flag.flag_id} variant="bodySmall" tone="muted">
            {flagLine(flag)}
          </ThemedText>
        ))}
        {support_cases?.length ? <ThemedText variant="subheading">Support cases</ThemedText> : null}
        {support_cases?.map((supportCase) => (
          <ThemedText key={supportCase.case_id} variant="bodySmall" tone="muted">
            {supportCaseLine(supportCase)}
          </ThemedText>
        ))}
      </Section>
    </Card>
  );
}

function flagLine({ reason, status, created_at, cleared_at, resolution }: OrderFlag): string {
  const cleared = cleared_at ? ` · cleared ${formatDateTime(cleared_at)}` : '';
  const how = resolution ? ` (${resolution})` : '';
  return `${reason} · ${status} · raised ${formatDateTime(created_at)}${cleared}${how}`;
}

function supportCaseLine(supportCase: OrderSupportCase): string {
  const { case_id, status, priority, created_at, escalation } = supportCase;
  const opened = joined(
    `Case ${lastSix(case_id)}`,
    status,
    priority,
    `opened ${formatDateTime(created_at)}`,
  );
  if (!escalation) return opened;
  return `${opened} · escalated to ${lowerCodeFirstGap(escalation.destination)}: ${escalation.reason ?? ''}`;
}
