import { ApiError } from '../../../core/client';

interface Read {
  data?: unknown;
  isLoading: boolean;
  error: unknown;
}

/** Not read yet, or not for this worker. Other failures are shown, since they may pass. */
export const isWithheld = ({ data, isLoading, error }: Read): boolean =>
  data === undefined && (isLoading || (error instanceof ApiError && error.status === 403));
