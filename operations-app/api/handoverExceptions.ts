import { get, live, path, post } from './request';

export const getHandoverExceptions = () => get('/operations/handover-exceptions', live);

export const resolveHandoverException = (itemId: string, resolution: string) =>
  post(path`/operations/handover-exceptions/${itemId}/resolve`, { resolution });

export const listHandoffExceptions = (status = 'OPEN') =>
  get(path`/operations/handoff-exceptions?status=${status}`);

/** @param identityChecks How the worker made sure who took the parcel. */
export const resolveHandoffException = (
  exceptionId: string,
  decision: 'APPROVE' | 'REJECT',
  reason: string,
  identityChecks?: string,
) =>
  post(path`/operations/handoff-exceptions/${exceptionId}/resolve`, {
    decision,
    reason,
    identityChecks: identityChecks || undefined,
  });
