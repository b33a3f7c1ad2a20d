import type { CategoryMeasurement } from '../../../api/shipping/categoryMeasurements';
import { joined } from '../../../desk-kit/words';

/** Values of restaurant packaging, which have an editor of their own. */
export const isRestaurantPackaging = (profileKey: string | null | undefined): boolean =>
  profileKey?.trim().startsWith('restaurant-packaging:') ?? false;

/**
 * What is wrong with the key of a profile. Without a key it would take the place of the category-wide
 * value, and with another profile's key that one's.
 * @param edited The key that it was opened with; null for a new one.
 */
export function keyFault(
  typed: string,
  edited: string | null,
  open: readonly CategoryMeasurement[],
): string | undefined {
  const key = typed.trim();
  if (!key) return 'Enter a key.';
  if (isRestaurantPackaging(key)) return 'Restaurant packaging has an editor of its own.';
  const taken = open.some(({ profile_key }) => profile_key === key && profile_key !== edited);
  return taken ? 'Another profile has this key.' : undefined;
}

export function sizeWords(value: CategoryMeasurement): string {
  const { profile_key, label, weight_kg } = value;
  const sides = [value.length_cm, value.width_cm, value.height_cm].map((side) => side ?? '?');
  return joined(
    profile_key ? `Profile: ${label || profile_key}` : 'Category-wide',
    `${weight_kg ?? '?'} kg`,
    `${sides.join(' × ')} cm`,
  );
}

function selectorWords({ selector }: CategoryMeasurement): string | undefined {
  if (!selector) return undefined;
  const { attribute, equals, min, max, unit } = selector;
  const keys = attribute.join('/');
  if (equals?.length) return `when ${keys} is ${equals.join(', ')}`;
  return `when ${keys} ${min ?? '…'}-${max ?? '…'} ${unit ?? ''}`.trimEnd();
}

/** Where a value comes from, and which listings it is for. */
export function originWords(value: CategoryMeasurement): string {
  const { source_type, confidence, uncertainty_pct, version, archetype, variability } = value;
  const estimate = `Estimate (${source_type}, ${confidence ?? 'LOW'} confidence, ±${uncertainty_pct ?? 100}% for vehicle checks)`;
  return joined(
    value.isEstimate ? estimate : 'Approved by Operations',
    `v${version}`,
    archetype,
    variability,
    selectorWords(value),
  );
}
