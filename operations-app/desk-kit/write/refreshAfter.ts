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
 * @param onSeen Called after a success once that can be seen: until then the button offers what was just done.
 */
export function refreshAfter(
  result: Result<unknown>,
  queries: QueryClient,
  { refresh, refreshAlways }: Refreshing,
  restsOn: QueryKey | undefined,
  onSeen: () => void,
): void {
  const succeeded = 'answer' in result;
  const stale = succeeded || refreshAlways || mayHaveGoneThrough(result.error);
  const families = [refresh, restsOn && [restsOn]].filter((one) => one !== undefined);
  const refreshed =
    stale &&
    families.length > 0 &&
    Promise.all(families.map((one) => refreshFamilies(queries, one as Families)));
  if (!succeeded || !refreshed || queries.isFetching() === 0) {
    onSeen();
    return;
  }
  withDeadline(refreshed, LONGEST_REFRESH_MS, 'Long enough.').then(onSeen, onSeen);
}
