// A delivery group is the part of an order that one merchant hands to one delivery partner.

import { get, live, path, post } from './request';
import type { SecondConfirmationTrail } from './secondConfirmation';
import type { ReleaseReason } from './vocabulary';

export const getAssignmentCandidates = (groupId: string) =>
  get(path`/operations/fulfillment-groups/${groupId}/candidates`, live);

export interface RiderAssignment {
  riderId: string;
  reasonCode: string;
  note?: string;
  /** When the delivery entered the state that the worker saw. */
  expectedStateEnteredAt: string;
  /** The worker has read the conflicts that the service refused with, and assigns all the same. */
  acknowledgeConflicts: boolean;
}

/** May be answered by a request for a second confirmation. */
export const assignRiderToGroup = (groupId: string, assignment: RiderAssignment) =>
  post(path`/operations/fulfillment-groups/${groupId}/assign-rider`, assignment);

/** May be answered by a request for a second confirmation. */
export const reassignRiderOnGroup = (
  groupId: string,
  assignment: RiderAssignment & { releaseReasonCode: ReleaseReason },
) => post(path`/operations/fulfillment-groups/${groupId}/reassign-rider`, assignment);

export const releaseRiderAsOperator = (groupId: string, reasonCode: ReleaseReason, note?: string) =>
  post(path`/operations/fulfillment-groups/${groupId}/release-rider`, { reasonCode, note });

export const getRiderOverride = (groupId: string) =>
  get<SecondConfirmationTrail>(path`/operations/fulfillment-groups/${groupId}/override`, live);

export const confirmRiderOverride = (groupId: string, expectedApprovalId: string) =>
  post(path`/operations/fulfillment-groups/${groupId}/confirm-override`, { expectedApprovalId });

export const rejectRiderOverride = (groupId: string, note: string, expectedApprovalId: string) =>
  post(path`/operations/fulfillment-groups/${groupId}/reject-override`, {
    note,
    expectedApprovalId,
  });
