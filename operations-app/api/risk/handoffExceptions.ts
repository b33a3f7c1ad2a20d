import { get, path, post, type StillSo } from '../request';

/** A doubtful handover that waits for somebody's word. */
export interface HandoffException {
  exception_id: string;
  kind?: string | null;
  /** OPEN while it waits for a decision. */
  status: string;
  order_id: string;
  /** Who raised it. */
  agent_type: string;
  agent_id?: string | null;
  created_at: string;
  /** When the handover was entered. */
  captured_at?: string | null;
  detail?: string | null;
  resolution_reason?: string | null;
}

export const listHandoffExceptions = (status = 'OPEN') =>
  get<HandoffException[]>(path`/operations/handoff-exceptions?status=${status}`);

/** @param identityChecks How the worker made sure who took the parcel. */
export const resolveHandoffException = (
  exceptionId: string,
  decision: 'APPROVE' | 'REJECT',
  reason: string,
  identityChecks: string | undefined,
  still: StillSo,
) =>
  post(
    path`/operations/handoff-exceptions/${exceptionId}/resolve`,
    {
      decision,
      reason,
      identityChecks: identityChecks || undefined,
    },
    still,
  );
