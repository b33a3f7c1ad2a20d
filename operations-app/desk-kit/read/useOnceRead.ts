import { useLast } from './useLast';

/**
 * Whether some reads have ended for the first time, well or badly. What stands below them waits for it, or it
 * would be pushed away under a finger; from then on it stays, with what is typed in it.
 */
export const useOnceRead = (...reads: readonly { isLoading: boolean }[]): boolean =>
  useLast(reads.some(({ isLoading }) => isLoading) ? undefined : true) ?? false;
