import { ApiError } from '../../core/client';
import { errText } from '../../desk-kit/outcome/failureWords';

/**
 * What an administrators' tool says in place of its answer: the service's words, else these. Nothing when
 * nobody has refused it, as where no answer came.
 */
export const refusalOf = (error: unknown, words: string): string | undefined =>
  error instanceof ApiError && error.status >= 400 && error.status < 500
    ? errText(error, words)
    : undefined;
