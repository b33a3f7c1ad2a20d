import { queryOptions } from '@tanstack/react-query';
import {
  getDeliveryHelp,
  getDeliveryHelpAnalytics,
  getDeliveryRestrictionAnalytics,
  getGovernanceAnalytics,
  listCustomerViolations,
  listDeliveryHelp,
  listDeliveryRestrictions,
  listListingReviews,
  listPendingSecureLocations,
  listPolicyVersions,
  listSecureLocationRules,
  listTermsVersions,
} from '../../../api/safetyTools/governance';

declare global {
  interface ReadFamilies {
    ops0157: true;
    ops0157x: true;
  }
}

/** What a tool works on, by the key of its tab. */
const work = <Answer>(tab: string, queryFn: () => Promise<Answer>, assistanceId?: string) =>
  queryOptions({ queryKey: ['ops0157', tab, assistanceId], queryFn });

/** What is read beside it. */
const more = <Answer>(tab: string, queryFn: () => Promise<Answer>) =>
  queryOptions({ queryKey: ['ops0157x', tab], queryFn });

export const policyVersions = work('policies', listPolicyVersions);
export const governanceAnalytics = more('policies', getGovernanceAnalytics);

export const listingReviews = work('listing-policy', listListingReviews);

export const termsVersions = work('terms', listTermsVersions);

export const customerViolations = work('customer-violations', listCustomerViolations);

export const deliveryRestrictions = work('delivery-restrictions', listDeliveryRestrictions);
export const restrictionAnalytics = more('delivery-restrictions', getDeliveryRestrictionAnalytics);

export const secureLocationRules = work('secure-locations', listSecureLocationRules);
export const pendingLocations = more('secure-locations', listPendingSecureLocations);

/** @param requestId Only this request, always as it stands now. */
export const deliveryHelp = (requestId?: string) =>
  queryOptions({
    ...work(
      'delivery-help',
      () => (requestId ? getDeliveryHelp(requestId) : listDeliveryHelp()),
      requestId,
    ),
    meta: { oldAnswer: requestId ? 'goes when read again' : 'stays' },
  });
export const deliveryHelpAnalytics = more('delivery-help', getDeliveryHelpAnalytics);
