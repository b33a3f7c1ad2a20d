import type { SecondConfirmationRequest } from '../../api/secondConfirmation';
import type { OperationsModule } from '../../api/vocabulary';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { canUsePartnerModule } from '../workspaceAccess';

type RequestPart<Field extends keyof SecondConfirmationRequest> = Pick<
  SecondConfirmationRequest,
  Field
>;

/** What a worker may do with a request: "confirm" also allows to reject it. */
export type DecisionRole = 'none' | 'withdraw' | 'confirm';

const MODULE_OF_KIND: Readonly<Record<string, OperationsModule>> = {
  RIDER_ASSIGNMENT_OVERRIDE: 'DISPATCH',
  PARTIAL_REFUND: 'FINANCE',
  FULL_REFUND: 'FINANCE',
  RISK_VIOLATION: 'RISK',
  CITY_RESTRICTION: 'GEOGRAPHY',
};

const hasCountryAuthority = ({ admin, title, scope }: WorkforceProfile): boolean =>
  admin === true ||
  (title === 'COUNTRY_CEO' && scope?.level === 'COUNTRY') ||
  (title === 'CEO' && scope?.level === 'PLATFORM');

/** @param countryOnly Only country authority may confirm. */
export function decisionRole(
  request: RequestPart<'kind' | 'status' | 'initiated_by'> | null | undefined,
  profile: WorkforceProfile | null | undefined,
  countryOnly = false,
): DecisionRole {
  if (request?.status !== 'PENDING') return 'none';
  if (!profile?.operatorId || !profile.scope) return 'none';
  const needed = Object.hasOwn(MODULE_OF_KIND, request.kind) && MODULE_OF_KIND[request.kind];
  if (!needed || !canUsePartnerModule(profile, needed)) return 'none';
  // Before the country rule: whoever asked may always take the request back.
  if (request.initiated_by === profile.operatorId) return 'withdraw';
  return countryOnly && !hasCountryAuthority(profile) ? 'none' : 'confirm';
}

/** Whether the open request is still the one that the worker reviewed. */
export const sameReview = (
  approvalId: string | null | undefined,
  request: RequestPart<'approval_id' | 'status'> | null | undefined,
): boolean =>
  Boolean(approvalId) && request?.status === 'PENDING' && request.approval_id === approvalId;

/** What the refund queue says of a second approval. */
interface FullRefundApproval {
  /** A second worker must approve. */
  required?: boolean;
  /** Such as "NO_THRESHOLD_SET". */
  reason?: string | null;
  threshold?: string | null;
  pending?: RequestPart<'status' | 'mine'> | null;
}

/** How a refund can be decided now. "processing": it was approved and is being carried out. */
export type RefundDecisionMode = 'processing' | 'withdraw' | 'confirm' | 'request' | 'direct';

export function refundDecisionMode(refund: {
  full_refund_second_approval?: FullRefundApproval | null;
}): RefundDecisionMode {
  const { pending, required } = refund.full_refund_second_approval ?? {};
  if (pending?.status === 'CONFIRMED') return 'processing';
  if (pending) return pending.mine ? 'withdraw' : 'confirm';
  return required ? 'request' : 'direct';
}
