import { codeLabels } from '../../../desk-kit/words';

/** The queues of the vehicle desk, in the order in which they show. */
export const motorQueues = ['REVIEW', 'DOCUMENTS', 'CASES', 'DEALS', 'PARTNERS'] as const;
export type MotorQueue = (typeof motorQueues)[number];

export const motorQueueLabels: Readonly<Record<MotorQueue, string>> = {
  REVIEW: 'Vehicles to check',
  DOCUMENTS: 'Private papers',
  CASES: 'Problems reported',
  DEALS: 'Vehicle sales',
  PARTNERS: 'Inspectors & professionals',
};

/** By what the list of vehicle businesses can be narrowed. */
export const motorApprovalStatuses = [
  'WAITING',
  'ACTIVE',
  'SUSPENDED',
  'DENIED',
  'REVOKED',
] as const;
export type MotorApprovalStatus = (typeof motorApprovalStatuses)[number];

export const motorApprovalLabels: Readonly<Record<MotorApprovalStatus, string>> = {
  WAITING: 'Waiting for approval',
  ACTIVE: 'Allowed to sell',
  SUSPENDED: 'Selling paused',
  DENIED: 'Not approved',
  REVOKED: 'Approval removed',
};

/** Every list of roles keeps this order. */
export const motorRoles = ['DEALER', 'BROKER'] as const;
export type MotorRole = (typeof motorRoles)[number];

export const motorRoleLabel = codeLabels(
  { DEALER: 'Vehicle dealer', BROKER: 'Vehicle broker' },
  String,
);

/** The known roles in whatever was stored. */
export const safeRoles = (stored: unknown): MotorRole[] =>
  Array.isArray(stored) ? motorRoles.filter((role) => stored.includes(role)) : [];

export const toggleRole = (roles: readonly string[], toggled: string): MotorRole[] =>
  motorRoles.filter((role) => roles.includes(role) !== (role === toggled));

const LONGEST_REASON = 500;

/**
 * Whether the decision on a vehicle business may go out.
 * @param fresh The record on the screen is as it stands at the service.
 * @param needsRoles The business is allowed to sell, so it needs to be told as what.
 */
export function decisionReady(
  reason: string,
  confirmed: boolean,
  fresh: boolean,
  pending: boolean,
  needsRoles = false,
  roles: readonly string[] = [],
): boolean {
  const { length } = reason.trim();
  const explained = length > 0 && length <= LONGEST_REASON;
  return explained && confirmed && fresh && !pending && (!needsRoles || roles.length > 0);
}
