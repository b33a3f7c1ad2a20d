import { useQueryClient } from '@tanstack/react-query';
import type { StillSo } from '../../api/request';
import { NothingSent } from '../../core/NothingSent';
import { reviewSnapshot } from '../decide/reviewChecks';
import { readAgain } from '../read/readAgain';
import { type AsSeen, UNREADABLE } from '../write/asSeen';

/** Each record as the worker saw it, by its id. */
export type SeenRecords = ReadonlyMap<string, string>;

/** Holds each record of a selection to what was seen of it, apart from the others. */
export function useSeenRecords({ read, see }: AsSeen<StillSo, readonly string[]>) {
  const queries = useQueryClient();
  const look = (ids: readonly string[]): SeenRecords => {
    const data = queries.getQueryData(read.queryKey);
    return new Map(ids.map((id) => [id, reviewSnapshot(data && see(data as never, [id]))]));
  };
  return {
    look,
    /** Reads the list again, and gives the ids of those that are still so. */
    stillSo: async (seen: SeenRecords): Promise<string[]> => {
      if (!(await readAgain(queries, [read]))) throw new NothingSent(UNREADABLE);
      const now = look([...seen.keys()]);
      return [...seen.keys()].filter((id) => seen.get(id) === now.get(id));
    },
  };
}
