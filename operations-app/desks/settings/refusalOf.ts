import { RequestTimeoutError } from '@vemora/ui';
import { errText } from '../../desk-kit/outcome/failureWords';

/**
 * What an administrators' tool says in place of its answer: the service's words, else these. Nothing when
 * no answer came in time, for then nobody has refused it.
 */
export const refusalOf = (error: unknown, words: string): string | undefined =>
  error instanceof RequestTimeoutError ? undefined : errText(error, words);
