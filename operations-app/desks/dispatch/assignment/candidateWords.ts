import type {
  AssignmentCandidate,
  AssignmentCandidates,
} from '../../../api/dispatch/riderAssignment';
import { isMissing, joined } from '../../../desk-kit/words';
import { gpsWords } from '../gpsWords';

export type Candidate = AssignmentCandidate;

export function distanceWords({ road_distance_m: metres }: Candidate): string {
  if (isMissing(metres)) return 'distance unknown';
  return metres < 1000 ? `${metres} m by road` : `${(metres / 1000).toFixed(1)} km by road`;
}

export const candidateLine = (candidate: Candidate): string =>
  joined(
    candidate.vehicle_type,
    distanceWords(candidate),
    gpsWords(candidate.location_state),
    candidate.holds_pickups > 0 && `holds ${candidate.holds_pickups} pickup(s)`,
    candidate.excluded_from_order && 'previously excluded from this order',
  );

/** The same for somebody whom the service doesn't suggest. */
export const otherCandidateLine = (candidate: Candidate): string =>
  `${candidateLine(candidate)} · not suggested: ${candidate.not_suggested_because ?? ''}`;

/** Whom a worker can choose: everybody but the delivery partner who has the delivery already. */
export function candidatesToOffer({ suggested, others, current_rider_id }: AssignmentCandidates) {
  const another = ({ rider_id }: Candidate) => rider_id !== current_rider_id;
  return { suggested: suggested.filter(another), others: others.filter(another) };
}
