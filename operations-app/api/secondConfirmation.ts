/** A write that the service keeps until a different worker confirms it. */
export interface SecondConfirmationRequest {
  /** A decision names it as `expectedApprovalId`. */
  approval_id: string;
  kind:
    | 'RIDER_ASSIGNMENT_OVERRIDE'
    | 'PARTIAL_REFUND'
    | 'FULL_REFUND'
    | 'RISK_VIOLATION'
    | 'CITY_RESTRICTION';
  status: 'PENDING' | 'CONFIRMED' | 'EXECUTED' | 'REJECTED' | 'CANCELLED' | 'FAILED';
  initiated_by: string;
  initiated_at: string;
  reason: string;
  details: Record<string, unknown>;
  decided_by?: string | null;
  decided_at?: string | null;
  decision_note?: string | null;
  /** Why a confirmed request could not be carried out. */
  failure_reason?: string | null;
  /** Full refunds only: the signed-in worker started the request. */
  mine?: boolean;
}

/** The requests of one record, which travel with it. */
export interface SecondConfirmationTrail {
  pending?: SecondConfirmationRequest | null;
  history?: SecondConfirmationRequest[];
}

/** Whether a write was accepted only as a request, and so has not taken effect yet. */
export const isPendingSecondConfirmation = (answer: unknown): boolean =>
  typeof answer === 'object' &&
  answer !== null &&
  'pending_second_confirmation' in answer &&
  answer.pending_second_confirmation === true;
