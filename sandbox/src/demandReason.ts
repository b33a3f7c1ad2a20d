import { refuse } from './refusal';

/** The reason of a write. Without one, or with too short a one, the request ends. */
export function demandReason(reason = '', least = 1): string {
  if (reason.trim().length >= least) return reason;
  return refuse(400, least > 1 ? `Say why, in ${least} characters or more.` : 'Say why.');
}
