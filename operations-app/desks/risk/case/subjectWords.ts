import type { RiskSubject } from '../../../api/risk/risk';
import { formatAge, joined, spacedCode } from '../../../desk-kit/words';

const STALE_AFTER_MS = 300_000;

export const factsLine = (facts: RiskSubject['facts']): string =>
  joined(...Object.entries(facts).map(([name, value]) => `${spacedCode(name)}: ${value ?? '-'}`));

/** Whether a delivery partner works now, and how old their last position is. */
export function deliveryLine(delivery: NonNullable<RiskSubject['delivery']>): string {
  const { on_shift, location_updated_at, location_age_ms } = delivery;
  const age = location_age_ms ?? 0;
  const stale = age > STALE_AFTER_MS ? ' (stale - could be network, device or battery)' : '';
  const position = location_updated_at
    ? `updated ${formatAge(age)} ago${stale}`
    : 'no fix recorded';
  return `${on_shift ? 'On shift' : 'Off shift'} · GPS ${position}`;
}
