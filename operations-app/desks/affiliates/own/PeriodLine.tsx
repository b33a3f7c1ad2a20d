import { formatDateTime, formatUgx, Stack, ThemedText } from '@vemora/ui';
import type { AffiliatePeriod } from '../../../api/affiliates/affiliates';
import { joined } from '../../../desk-kit/words';

/** When a month was paid, and under which reference, as far as that is known. */
export const paidWords = ({ paidAt, payrollReference }: AffiliatePeriod): string =>
  joined(paidAt && formatDateTime(paidAt), payrollReference);

/** A closed month: what it came to, and whether it was paid. */
export const PeriodLine = ({ period }: { period: AffiliatePeriod }) => (
  <Stack gap={0}>
    <ThemedText>{`${period.month} · ${formatUgx(period.total)}`}</ThemedText>
    <ThemedText variant="caption" tone="muted">
      {period.status === 'PAID' ? `Paid ${paidWords(period)}` : 'Finalized, waiting for payroll'}
    </ThemedText>
  </Stack>
);
