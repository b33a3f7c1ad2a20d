import { Badge, Card, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { CompensationRates } from '../../../api/compensation/compensation';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { compensationRates } from '../queries';
import { percentText } from '../shared/percentText';
import { RateForm } from './RateForm';

/** What a code of a rate is called. */
const rateLabel = ({ categories }: CompensationRates, code: string): string =>
  categories.find(({ category }) => category === code)?.label ?? code;

/** By how much workers earn, of what, and how that changed. */
export const Rates = () => (
  <DeskRead of={useRead(compensationRates)} compact errorTitle="Couldn't load the rates">
    {(rates) => (
      <Stack gap={3}>
        <Card>
          <Stack gap={3}>
            <ThemedText variant="caption" tone="muted">
              Workers earn on money Vemora itself earned (merchant, delivery and PUDO commission,
              and advertising fees), never on a sign-up. The City Customer Growth Officer is the one
              exception: a share of what customers spend. Since 31 October 2026 every base is net of
              the actual payment collection fee Paytota charged (taken off once per source, never
              per worker); a withdrawal Transaction Fee or a payout fee is never taken off a base.
            </ThemedText>
            {rates.categories.map(({ category, label, base, rate }) => (
              <Stack key={category} gap={0} testID={`rate-${category}`}>
                <RecordLine
                  title={label}
                  mark={<Badge>{percentText(rate)}</Badge>}
                  lines={[base]}
                />
              </Stack>
            ))}
          </Stack>
        </Card>
        {rates.canSet ? (
          <RateForm rates={rates} />
        ) : (
          <ThemedText variant="caption" tone="muted">
            Only the CEO changes these rates.
          </ThemedText>
        )}
        {rates.history.length > 0 && (
          <Card>
            {rates.history.map(({ rateId, effectiveFrom, category, rate, reason }) => (
              <ThemedText key={rateId} variant="caption" tone="muted">
                {joined(
                  formatDateTime(effectiveFrom),
                  `${rateLabel(rates, category)} ${percentText(rate)}`,
                  reason,
                )}
              </ThemedText>
            ))}
          </Card>
        )}
      </Stack>
    )}
  </DeskRead>
);
