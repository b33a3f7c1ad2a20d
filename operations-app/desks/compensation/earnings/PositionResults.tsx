import { Card, formatUgx, Section, Stack, ThemedText } from '@vemora/ui';
import type { MyCompensation } from '../../../api/compensation/compensation';
import { orDash } from '../../../desk-kit/words';

interface Props {
  title: string;
  lines: string[];
  /** What it came to. */
  result?: string;
  testID: string;
}

const Result = ({ title, lines, result, testID }: Props) => (
  <Card testID={testID}>
    <Section title={title}>
      <Stack gap={0}>
        {lines.map((line) => (
          <ThemedText key={line} variant="bodySmall">
            {line}
          </ThemedText>
        ))}
        {result && <ThemedText style={{ fontWeight: '700' }}>{result}</ThemedText>}
      </Stack>
    </Section>
  </Card>
);

/** What a worker's post brought in, for the posts that earn. */
export function PositionResults({ of: earnings }: { of: MyCompensation }) {
  const { fulfilment, wards, customerGrowth } = earnings;
  return (
    <>
      {fulfilment &&
        (fulfilment.ordersAssigned !== 0 || fulfilment.eligibleOrdersHandled !== 0) && (
          <Result
            title="As Fulfilment Officer"
            testID="earn-fulfilment"
            lines={[
              `Orders assigned: ${orDash(fulfilment.ordersAssigned)} · orders that earned: ${orDash(fulfilment.eligibleOrdersHandled)}`,
              `Merchant commission ${formatUgx(fulfilment.merchantCommissionBase)} · delivery commission ${formatUgx(fulfilment.deliveryCommissionBase)} · PUDO commission ${formatUgx(fulfilment.pudoCommissionBase)}`,
              `Advertising on those orders (not part of your base): ${formatUgx(fulfilment.advertisingExcluded)}`,
            ]}
            result={`Base ${formatUgx(fulfilment.totalBase)} · earned ${formatUgx(fulfilment.earned)}`}
          />
        )}
      {wards.length > 0 && (
        <Result
          title="Wards attached to you"
          testID="earn-wards"
          lines={[
            wards.map(({ name, cityName }) => name + (cityName ? ` (${cityName})` : '')).join(', '),
            'A ward belongs to one officer per position: what Vemora earns there counts for you.',
          ]}
        />
      )}
      {customerGrowth && (
        <Result
          title="Customer growth"
          testID="earn-growth"
          lines={[
            `Customers you invited: ${customerGrowth.customersInvitedDirectly} · customers invited by Ward Managers of your wards: ${customerGrowth.customersThroughWardManagers}`,
            `Items ${formatUgx(customerGrowth.itemSpending)} · delivery ${formatUgx(customerGrowth.deliverySpending)} · PUDO ${formatUgx(customerGrowth.pudoSpending)}`,
          ]}
          result={`Customer spending ${formatUgx(customerGrowth.totalSpending)} · earned ${formatUgx(customerGrowth.earned)}`}
        />
      )}
    </>
  );
}
