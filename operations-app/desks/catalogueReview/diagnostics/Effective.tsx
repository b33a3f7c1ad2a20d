import { useQuery } from '@tanstack/react-query';
import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined, serviceMinute } from '../../../desk-kit/words';
import { effectiveConfiguration } from '../queries';
import { Line } from './Line';
import { measurementLine, rateLines } from './rateLines';

/** What applies to one category now, in one city or in all. */
export function Effective({ nodeId, cityId }: { nodeId: string; cityId: string | null }) {
  const effective = useQuery(effectiveConfiguration(nodeId, cityId));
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
          {measurement_profiles.map((profile) => (
            <Line key={profile.measurement_id} {...measurementLine(profile)} />
          ))}
          {measurement_profiles.length === 0 && (
            <ThemedText variant="bodySmall">No packed-size rows on this path.</ThemedText>
          )}
          <ThemedText variant="caption" tone="muted">
            {`As of ${serviceMinute(at)} UTC, from the live database. Read-only: change rates in Categories & commission and sizes in Shipping policy.`}
          </ThemedText>
        </Stack>
      )}
    </DeskRead>
  );
}
