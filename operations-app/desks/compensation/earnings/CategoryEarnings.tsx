import { Badge, formatUgx, Stack, ThemedText } from '@vemora/ui';
import type { EarningCategory } from '../../../api/compensation/compensation';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { countOf, joined, orDash } from '../../../desk-kit/words';
import { percentText } from '../../affiliates/shared/percentText';

/** The rates of the period's shares, or a dash where none is known. */
export function ratesText({ appliedRates, rate }: EarningCategory): string {
  const rates = appliedRates?.length ? appliedRates : rate ? [rate] : [];
  return rates.map(percentText).join(' / ') || '-';
}

/** Says when what is earned from today on has another rate. */
export const todaysRate = ({ appliedRates, currentRate }: EarningCategory): string =>
  currentRate && !appliedRates?.includes(currentRate)
    ? ` (today's rate: ${percentText(currentRate)}; it applies only to new earnings)`
    : '';

/** What one kind of earning came to. */
export const CategoryEarnings = ({ of: category }: { of: EarningCategory }) => (
  <ListEntry>
    <Stack gap={0} testID={`earn-${category.category}`}>
      <RecordLine
        title={category.label}
        mark={<Badge>{ratesText(category)}</Badge>}
        lines={[
          `${ratesText(category)} of ${orDash(category.baseDescription)}${todaysRate(category)}`,
          `Base ${formatUgx(category.baseAmount)}`,
        ]}
      >
        <ThemedText style={{ fontWeight: '700' }}>
          {joined(
            `Earned ${formatUgx(category.earned)}`,
            `pending ${formatUgx(category.pending)}`,
            `payable ${formatUgx(category.payable)}`,
            `paid ${formatUgx(category.paid)}`,
            `reversed ${formatUgx(category.reversed)}`,
          )}
        </ThemedText>
        <ThemedText variant="caption" tone="muted">
          {countOf(category.shares, 'share')}
        </ThemedText>
      </RecordLine>
    </Stack>
  </ListEntry>
);
