import type { AssignmentConflict } from '../../../api/dispatch/riderAssignment';
import { ApiError } from '../../../core/client';

/** The rules that a refused assignment would break; with any, a second worker may still allow it. */
export function conflictsOf(failure: unknown): AssignmentConflict[] {
  const conflicts = failure instanceof ApiError ? failure.body?.conflicts : undefined;
  return Array.isArray(conflicts) ? conflicts : [];
}
