import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { mayHaveGoneThrough, withDeadline } from '@vemora/ui';
import type { Result } from '../outcome/whatIsSaid';
import { type Families, refreshFamilies } from './refreshFamilies';

export interface Refreshing {
  /** The reads that the write changes; read again also when it may have gone through unanswered. */
  refresh?: Families;
  /** Reads them again after a refusal too. */
  refreshAlways?: boolean;
}

/** How long a button waits for what its write changed, before it can be pressed again regardless. */
const LONGEST_REFRESH_MS = 3_000;

/**
 * Reads again what an ended write made stale, with the read that it rests on.
 * @returns Ends once that can be seen; nothing where there is nothing to wait for.
 */
export function refreshAfter(
  result: Result<unknown>,
  queries: QueryClient,
  { refresh, refreshAlways }: Refreshing,
  restsOn: QueryKey | undefined,
): Promise<void> | undefined {
  if ('error' in result && !refreshAlways && !mayHaveGoneThrough(result.error)) return undefined;
  const families = [refresh, restsOn && [restsOn]].filter((one) => one !== undefined);
  if (!families.length) return undefined;
  const refreshed = refreshFamilies(queries, ...families);
  if (queries.isFetching() === 0) return undefined;
  const end = () => {};
  return withDeadline(refreshed, LONGEST_REFRESH_MS, 'Long enough.').then(end, end);
}
