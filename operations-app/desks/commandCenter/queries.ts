import { queryOptions } from '@tanstack/react-query';
import { getCommandCenter, searchOperations } from '../../api/commandCenter/commandCenter';

declare global {
  interface ReadFamilies {
    'ops-search': true;
  }
}

const LEAST_SEARCHED = 2;

/** Whether a text without blanks at its ends is long enough to be searched for. */
export const isSearchable = (text: string): boolean => text.length >= LEAST_SEARCHED;

export const commandCenter = queryOptions({
  queryKey: ['command-center'],
  queryFn: getCommandCenter,
  meta: { oldAnswer: 'goes when failed' },
  refetchInterval: 60_000,
});

export const operationsSearch = (text: string) =>
  queryOptions({
    queryKey: ['ops-search', text],
    queryFn: () => searchOperations(text),
    meta: { oldAnswer: 'goes when failed' },
    enabled: isSearchable(text),
  });
