import { formatDateTime, type Tone } from '@vemora/ui';
import type { LocationSubmission } from '../../../api/geography/geography';
import { joined } from '../../../desk-kit/words';

export const REVIEW_STATUSES = [
  { value: 'SUBMITTED', label: 'Needs review' },
  { value: 'APPROVED', label: 'Approved' },
  { value: 'REJECTED', label: 'Rejected' },
  { value: 'MERGED', label: 'Merged' },
] as const;

const LIFECYCLES = new Map<unknown, { text: string; tone: Tone }>([
  ['PUBLISHED', { text: 'Published', tone: 'healthy' }],
  ['REVERIFICATION_REQUIRED', { text: 'Stale - needs re-checking', tone: 'alert' }],
]);

export const lifecycleBadge = ({ lifecycle }: LocationSubmission): { text: string; tone: Tone } =>
  LIFECYCLES.get(lifecycle) ?? { text: 'Verified, not published', tone: 'neutral' };

const worker = ({ name, operator_id }: { name?: string | null; operator_id: string }) =>
  name || operator_id;

export const whereWords = (place: LocationSubmission): string =>
  joined(
    place.city?.name ?? 'No ward',
    place.ward?.name,
    `${place.latitude.toFixed(5)}, ${place.longitude.toFixed(5)}`,
    `submitted by ${worker(place.submitted_by)} ${formatDateTime(place.submitted_at)}`,
  );

/** How the place was found, as far as that is known. */
export const surveyWords = (place: LocationSubmission): string => {
  const { building, unit, street, neighborhood, captured_at, gps_accuracy_m, subject_type } = place;
  return joined(
    [building, unit, street, neighborhood].filter(Boolean).join(', '),
    captured_at && `captured ${formatDateTime(captured_at)}`,
    typeof gps_accuracy_m === 'number' && `GPS accuracy ${Math.round(gps_accuracy_m)} m`,
    subject_type && `linked to ${subject_type.toLowerCase()}`,
  );
};

export const reviewWords = ({
  reviewed_by,
  reviewed_at,
  review_note,
}: LocationSubmission): string | null =>
  reviewed_by
    ? joined(
        `Reviewed by ${worker(reviewed_by)}${reviewed_at ? ` ${formatDateTime(reviewed_at)}` : ''}`,
        review_note && `"${review_note}"`,
      )
    : null;

export function duplicateWords(place: LocationSubmission, radius: number): string {
  const near = place.possible_duplicates ?? [];
  return near.length
    ? `Possible duplicate: ${near.map(({ name, distance_m }) => `${name} (${distance_m} m)`).join(', ')}`
    : `No approved ${place.feature_type.toLowerCase()} within ${radius} m`;
}

export const historyWords = (place: LocationSubmission): string =>
  joined(
    place.published_at && `published ${formatDateTime(place.published_at)}`,
    place.last_verified_at && `last verified ${formatDateTime(place.last_verified_at)}`,
    place.stale_reason && `stale: "${place.stale_reason}"`,
  );
