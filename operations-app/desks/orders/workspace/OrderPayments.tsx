import { Card, formatDateTime, formatUgx, Stack, ThemedText } from '@vemora/ui';
import type { OrderFlag, OrderSupportCase, OrderWorkspace } from '../../../api/orderWorkspace';
import { lastSix, lowerPair } from '../../../desk-kit/words';

/** The order's money, and what was raised about it. */
export function OrderPayments({ of: { payments, flags, support_cases } }: { of: OrderWorkspace }) {
  return (
    <Card>
      <Stack gap={2}>
        <ThemedText variant="heading">Payments</ThemedText>
        {payments.length === 0 && <ThemedText tone="muted">No payment recorded.</ThemedText>}
        {payments.map(({ payment_intent_id, amount, provider, state, created_at }) => (
          <ThemedText key={payment_intent_id}>
            {[formatUgx(amount), provider, state, formatDateTime(created_at)].join(' · ')}
          </ThemedText>
        ))}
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
      </Stack>
    </Card>
  );
}

function flagLine({ reason, status, created_at, cleared_at, resolution }: OrderFlag): string {
  const raised = `${reason} · ${status} · raised ${formatDateTime(created_at)}`;
  if (!cleared_at) return raised;
  return `${raised} · cleared ${formatDateTime(cleared_at)}${resolution ? ` (${resolution})` : ''}`;
}

function supportCaseLine(supportCase: OrderSupportCase): string {
  const { case_id, status, priority, created_at, escalation } = supportCase;
  const opened = `Case ${lastSix(case_id)} · ${status} · ${priority} · opened ${formatDateTime(created_at)}`;
  if (!escalation) return opened;
  return `${opened} · escalated to ${lowerPair(escalation.destination)}: ${escalation.reason ?? ''}`;
}
