import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, serviceMinute } from '../../../desk-kit/words';
import { effectiveConfiguration } from '../queries';
import { Line } from './Line';
import { measurementLine, rateLines } from './rateLines';

/** What applies to one category now, in one city or in all. */
export function Effective({ nodeId, cityId }: { nodeId: string; cityId: string | null }) {
  const effective = useRead(effectiveConfiguration(nodeId, cityId));
  return (
    <DeskRead of={effective} compact loading="Checking…" errorTitle="Couldn't check this category">
      {({ path, gaps, commission, shipping_policy: delivery, measurement_profiles, at }) => (
        <Stack gap={2}>
          <ThemedText variant="subheading">{path.join(' › ')}</ThemedText>
          {gaps.map((gap) => (
            <InlineAlert key={gap} tone="alert">
              {gap}
            </InlineAlert>
          ))}
          {rateLines(commission).map(({ id, ...line }) => (
            <Line key={id} {...line} />
          ))}
          <ThemedText variant="bodySmall">
            {joined(
              `Delivery: mode ${delivery.listingMode}`,
              delivery.shippingClass && `class ${delivery.shippingClass}`,
            )}
          </ThemedText>
          {delivery.handlingFlags.length > 0 && (
            <ThemedText variant="bodySmall">
              {`Handling: ${delivery.handlingFlags.join(', ')}`}
            </ThemedText>
          )}
          <RecordList
            plain
            of={measurement_profiles}
            rowKey="measurement_id"
            empty="No packed-size rows on this path."
          >
            {(profile) => <Line {...measurementLine(profile)} />}
          </RecordList>
          <ThemedText variant="caption" tone="muted">
            {`As of ${serviceMinute(at)} UTC, from the live database. Read-only: change rates in Categories & commission and sizes in Shipping policy.`}
          </ThemedText>
        </Stack>
      )}
    </DeskRead>
  );
}
