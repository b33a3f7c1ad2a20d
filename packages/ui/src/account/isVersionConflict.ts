import { isApiError } from './accountKit';

/** Whether a save was refused because the record has changed since it was read. */
export const isVersionConflict = (failure: unknown): boolean =>
  isApiError(failure) && failure.status === 409;
