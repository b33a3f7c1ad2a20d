import { Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import type { FinanceSettlement } from '../../../api/finance/settlementRecords';
import { actorWords } from './settlementWords';

/** Who asked for a payout, and what became of the request. */
export function SettlementApproval({ batch }: { batch: FinanceSettlement }) {
  const { createdBy, createdAt, sentAt, rejectedAt, rejectedBy, note } = batch.approval ?? {};
  const lines = [
    `Requested by ${actorWords(createdBy)} · ${formatDateTime(createdAt)}`,
    sentAt && `Sent ${formatDateTime(sentAt)}`,
    rejectedAt &&
      `Closed by ${actorWords(rejectedBy)} · ${formatDateTime(rejectedAt)}. Nothing was sent.`,
    note && `Note: ${note}`,
  ];
  return (
    <Card testID="settlement-approval">
      <Section title="Request">
        <ThemedText variant="bodySmall">{lines.filter(Boolean).join('\n')}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          No approval is needed: a valid request goes straight to the partner's payout account.
        </ThemedText>
      </Section>
    </Card>
  );
}
