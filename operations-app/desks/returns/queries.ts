import { queryOptions } from '@tanstack/react-query';
import { listCategories } from '../../api/categories/categories';
import { getItemReturn, listItemReturns, type ReturnTab } from '../../api/returns/itemReturns';

export const itemReturns = (tab: ReturnTab, search: string, page: number) =>
  queryOptions({
    queryKey: ['ops-item-returns', tab, search, page],
    queryFn: () => listItemReturns(tab, page, search),
    meta: { oldAnswer: 'goes when failed' },
    // Within a search the tabs keep their counts while the next of them is being read.
    placeholderData: (last, lastRead) => (lastRead?.queryKey[2] === search ? last : undefined),
  });

export const itemReturn = (caseId: string) =>
  queryOptions({
    queryKey: ['ops-item-return', caseId],
    queryFn: () => getItemReturn(caseId),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: 30_000,
  });

export const returnCategories = queryOptions({
  queryKey: ['ops-categories'],
  queryFn: listCategories,
});
