import type {
  MeasurementAlert,
  PlatformMeasurement,
  ResolvedMeasurement,
} from '../../../api/pricing/measurements';
import { isMissing, joined, lowerCode } from '../../../desk-kit/words';

const orDash = (value: number | null | undefined, decimals?: number): string => {
  if (isMissing(value)) return '-';
  return decimals === undefined ? String(value) : value.toFixed(decimals);
};

/** The product or category that an alert is about. */
export const subjectOf = ({ product_name, product_id, category_id }: MeasurementAlert) =>
  product_name || product_id || category_id;

export const alertWords = (alert: MeasurementAlert): string =>
  joined(
    lowerCode(alert.kind),
    subjectOf(alert),
    `missing ${alert.missing_fields.join(', ') || '-'}`,
    `${orDash(alert.affected_listings)} listings`,
    `${orDash(alert.affected_orders)} orders`,
    alert.city_id,
    alert.assigned_to && `with ${alert.assigned_to}`,
  );

export const usedNowWords = (used: ResolvedMeasurement): string => {
  const weight = used.weightSource?.toLowerCase() ?? '-';
  const size = used.dimensionsSource?.toLowerCase() ?? '-';
  return joined(
    `Now used for listings without their own values: weight from ${weight}, size from ${size}`,
    `actual ${orDash(used.actualKg)} kg`,
    `volumetric ${orDash(used.volumetricKg, 2)} kg`,
    `${orDash(used.volumeL, 1)} L`,
  );
};

export const versionWords = (value: PlatformMeasurement): string => {
  const size = [value.length_cm, value.width_cm, value.height_cm].map((side) => orDash(side));
  const version = `${value.scope} v${value.version}${value.superseded_at ? ' (replaced)' : ''}`;
  return joined(
    `${version}: ${orDash(value.weight_kg)} kg`,
    `${size.join('×')} cm`,
    value.reason,
    value.set_by_operator_id && `by ${value.set_by_operator_id}`,
  );
};
