import { ThemedText } from '@vemora/ui';
import type { CityGeoSummary } from '../../../api/geography/geography';
import { isMissing, joined } from '../../../desk-kit/words';

const countsLine = (c: CityGeoSummary): string =>
  joined(
    `Zones ${c.zones} (${c.zones_with_boundary} with boundary)`,
    `Coverage ${isMissing(c.coverage_pct) ? 'n/a' : `${c.coverage_pct}%`}`,
    `Restrictions in force ${c.restrictions_active}`,
    `Merchants ${c.merchants_active} active (${c.merchants_mapped} mapped)`,
    `Delivery Partners ${c.riders_active} active, ${c.riders_online} online`,
    `Pudos ${c.pudos_active}`,
    `PUDO ${c.pudo_active}`,
    `Locations to review ${c.location_submissions_pending}`,
  );

/** A city in figures; nothing where the worker has none of it. */
export const CityCounts = ({ c }: { c?: CityGeoSummary }) =>
  c && (
    <ThemedText variant="bodySmall" tone="muted">
      {countsLine(c)}
    </ThemedText>
  );
