import { formatDateTime } from '@vemora/ui';
import type {
  BoundaryImpact,
  CityZoneReport,
  GeoRestriction,
  WardZone,
} from '../../../api/geography/geography';
import { decimal, limited } from '../../../desk-kit/form/kinds';
import { joined, orDash } from '../../../desk-kit/words';

const MOST_HOURS = 2160;

/** How long a restriction may last. */
export const restrictionHours = limited(
  decimal,
  (hours) => hours > 0 && hours <= MOST_HOURS,
  `Enter a number above 0, at most ${MOST_HOURS}.`,
);

export const validRestrictionHours = (text: string): boolean =>
  restrictionHours.read(text.trim()) !== undefined;

/** @param wardId Empty for the whole city. */
export const placeName = (
  { city, zones }: CityZoneReport,
  wardId: string | null | undefined,
): string =>
  wardId
    ? (zones.find((zone) => zone.ward_id === wardId)?.name ?? 'this ward')
    : (city?.name ?? 'the whole city');

/** Where the work on the whole city is told of. */
export const WHOLE_CITY = 'whole city';

/** The record that work on a ward, or without one on the whole city, is for. */
export const placeOf = (wardId: string | null | undefined, report: CityZoneReport | undefined) => ({
  id: wardId || WHOLE_CITY,
  name: report && placeName(report, wardId),
});

export const restrictionLine = ({ starts_at, ends_at, reason }: GeoRestriction): string =>
  `Delivery unavailable ${formatDateTime(starts_at)} – ${formatDateTime(ends_at)} · "${orDash(reason)}"`;

function boundaryLine({ boundary_version: version, boundary_updated_at }: WardZone): string {
  if (!version) return 'Boundary not drawn';
  return `Boundary drawn (version ${version}, ${formatDateTime(boundary_updated_at)})`;
}

export const wardLines = (ward: WardZone): string[] => [
  joined(
    `Merchants ${orDash(ward.merchants_active)}`,
    `Delivery Partners based here ${orDash(ward.riders_active)} (${orDash(ward.riders_online)} online)`,
    `Ward fee ${ward.ward_fee_configured ? 'configured (see Policy)' : 'not set'}`,
    `Locations to review ${orDash(ward.location_submissions_pending)}`,
  ),
  ...ward.gaps.map((gap) => `• ${gap}`),
  boundaryLine(ward),
];

const namesOf = (merchants: readonly { name: string }[]): string =>
  merchants.map(({ name }) => name).join(', ') || 'none';

export const impactLine = (impact: BoundaryImpact): string =>
  joined(
    `Preview: ${impact.merchants_in_ward_inside} of this ward's mapped merchants inside`,
    `outside: ${namesOf(impact.merchants_in_ward_outside)}`,
    `other wards' merchants inside: ${namesOf(impact.merchants_of_other_wards_inside)}`,
    `merchants without coordinates: ${impact.merchants_in_ward_without_coordinates}`,
  );
