import type { UseQueryResult } from '@tanstack/react-query';

/** Why a read has no answer. One that waits for a connection has failed, for all that its reader knows. */
export const readFailure = ({ data, error, isLoading, failureReason }: UseQueryResult) =>
  error ?? (data || isLoading ? null : failureReason);
