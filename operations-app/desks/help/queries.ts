import { queryOptions } from '@tanstack/react-query';
import { getHelpCenter, searchHelpCenter } from '../../api/help/help';

declare global {
  interface ReadFamilies {
    'help-faq': true;
    'help-faq-search': true;
  }
}

const HOUR = 3_600_000;

export const helpCenter = queryOptions({
  queryKey: ['help-faq'],
  queryFn: getHelpCenter,
  staleTime: HOUR,
});

export const helpSearch = (term: string) =>
  queryOptions({
    queryKey: ['help-faq-search', term],
    queryFn: () => searchHelpCenter(term),
    retry: false,
  });
