// A delivery group is the part of an order that one merchant hands to one delivery partner.

import type { LocationState } from '../orders/orderWorkspace';
import { get, path, post } from '../request';
import type { SecondConfirmationTrail } from '../secondConfirmation';
import type { ReleaseReason } from '../vocabulary';

/** A delivery partner who could carry a delivery. */
export interface AssignmentCandidate {
  rider_id: string;
  name?: string | null;
  vehicle_type: string;
  /** To the pickup, by road. */
  road_distance_m?: number | null;
  location_state: LocationState;
  /** Deliveries that they have yet to pick up. */
  holds_pickups: number;
  /** They were taken off this order before. */
  excluded_from_order: boolean;
  /** Only with those whom the service doesn't suggest. */
  not_suggested_because?: string | null;
}

/** Who could carry a delivery, and where that delivery stands now. */
export interface AssignmentCandidates {
  state: string;
  state_entered_at: string;
  current_rider_id?: string | null;
  /** How many deliveries travel in the same vehicle, this one included. */
  vehicle_load_groups: number;
  /** Best first. */
  suggested: AssignmentCandidate[];
  /** Everybody else on shift in the city. */
  others: AssignmentCandidate[];
  /** The codes that the service accepts here; all of them where this is missing. */
  reasons?: string[] | null;
}

export const getAssignmentCandidates = (groupId: string) =>
  get<AssignmentCandidates>(path`/operations/fulfillment-groups/${groupId}/candidates`);

export interface RiderAssignment {
  riderId: string;
  reasonCode: string;
  note?: string;
  /** When the delivery entered the state that the worker saw. */
  expectedStateEnteredAt: string;
  /** The worker has read the conflicts that the service refused with, and assigns all the same. */
  acknowledgeConflicts: boolean;
}

export interface RiderReassignment extends RiderAssignment {
  /** Why the delivery partner who holds the delivery now is taken off it. */
  releaseReasonCode: ReleaseReason;
}

/** Why the service refuses an assignment. A refusal brings them as `conflicts`. */
export interface AssignmentConflict {
  code: string;
  message: string;
}

/** May be answered by a request for a second confirmation. */
export const assignRiderToGroup = (groupId: string, assignment: RiderAssignment) =>
  post(
    path`/operations/fulfillment-groups/${groupId}/assign-rider`,
    assignment,
    // A mere request leaves the delivery as it was, and a second one would stand beside it.
    assignment.acknowledgeConflicts ? 'told first' : 'versioned',
  );

/** May be answered by a request for a second confirmation. */
export const reassignRiderOnGroup = (groupId: string, assignment: RiderReassignment) =>
  post(path`/operations/fulfillment-groups/${groupId}/reassign-rider`, assignment);

export const releaseRiderAsOperator = (groupId: string, reasonCode: ReleaseReason, note?: string) =>
  post(path`/operations/fulfillment-groups/${groupId}/release-rider`, { reasonCode, note });

export const getRiderOverride = (groupId: string) =>
  get<SecondConfirmationTrail>(path`/operations/fulfillment-groups/${groupId}/override`);

export const confirmRiderOverride = (groupId: string, expectedApprovalId: string) =>
  post(
    path`/operations/fulfillment-groups/${groupId}/confirm-override`,
    { expectedApprovalId },
    'versioned',
  );

export const rejectRiderOverride = (groupId: string, note: string, expectedApprovalId: string) =>
  post(
    path`/operations/fulfillment-groups/${groupId}/reject-override`,
    {
      note,
      expectedApprovalId,
    },
    'versioned',
  );
