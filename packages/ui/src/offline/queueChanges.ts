import type { OfflineQueueEntry } from './actionQueueSession';

type Entries = readonly OfflineQueueEntry[];

const byId = (entries: Entries) => new Map(entries.map((entry) => [entry.id, entry]));

/**
 * Lays the changes that were made to a list over the list as it stands elsewhere, entry by entry. What has gone
 * there stays gone.
 * @param before The list to which the changes were made.
 * @param after The same with them.
 */
export function changesLaidOver(there: Entries, before: Entries, after: Entries): Entries {
  const [standing, earlier, changed] = [there, before, after].map(byId);
  const kept = there.flatMap((entry) => {
    const own = changed?.get(entry.id);
    const was = earlier?.get(entry.id);
    if (!own) return was ? [] : [entry];
    const untouched = was && own.status === was.status && own.error === was.error;
    return [untouched ? entry : own];
  });
  return [...kept, ...after.filter(({ id }) => !earlier?.has(id) && !standing?.has(id))];
}
