import { queryOptions } from '@tanstack/react-query';
import {
  getCategoryCoverage,
  getListingAnalytics,
  getListingAppeal,
  listCategoryRequests,
  listListingAppeals,
  listVariantValues,
} from '../../../api/marketplaceTrust/listingAppeals';

declare global {
  interface ReadFamilies {
    ops0160: true;
    'ops0160-appeal': true;
  }
}

/** What a tool works on, by the key of its tab. */
const work = <Answer>(tab: string, queryFn: () => Promise<Answer>) =>
  queryOptions({ queryKey: ['ops0160', tab], queryFn });

export const listingAppeals = work('listing-appeals', listListingAppeals);
export const variantValues = work('variant-values', listVariantValues);
export const categoryRequests = work('category-requests', listCategoryRequests);
export const listingAnalytics = work('listing-analytics', getListingAnalytics);
export const categoryCoverage = work('category-coverage', getCategoryCoverage);

/** Read once for each press, and not again while it is looked at. */
export const listingAppeal = (appealId: string, press: number) =>
  queryOptions({
    queryKey: ['ops0160-appeal', appealId, press],
    queryFn: () => getListingAppeal(appealId),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  });
