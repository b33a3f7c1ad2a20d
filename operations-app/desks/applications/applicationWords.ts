import type { ApplicationData, ListedApplication } from '../../api/applications/applications';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';
import { healthApplication } from '../../desk-kit/trade/healthCategories';
import { restaurantApplication } from '../../desk-kit/trade/specialistGoods';
import { codeLabels } from '../../desk-kit/words';

/** The groups of applications that the list can show, and its title for each. */
export const APPLICATION_GROUPS = [
  { value: 'all', label: 'All applications', title: 'Applications' },
  { value: 'merchants', label: 'Merchants', title: 'Merchant applications' },
  { value: 'delivery', label: 'Delivery Partners', title: 'Delivery Partner applications' },
  { value: 'pudo', label: 'PUDO Partners', title: 'PUDO Partner applications' },
] as const;

export type ApplicationGroup = (typeof APPLICATION_GROUPS)[number]['value'];

/** Kinds without a group stand under "All applications" only. */
const KINDS: Readonly<Record<string, { label: string; group?: ApplicationGroup }>> = {
  MERCHANT: { label: 'Merchant', group: 'merchants' },
  MERCHANT_COMPANY: { label: 'Merchant', group: 'merchants' },
  RIDER: { label: 'Delivery Partner', group: 'delivery' },
  DELIVERY_COMPANY: { label: 'Delivery fleet', group: 'delivery' },
  PUDO_COMPANY: { label: 'PUDO Partner', group: 'pudo' },
  PUDO_OPERATOR: { label: 'PUDO Partner operator', group: 'pudo' },
  PARTNER_ORGANIZATION: { label: 'Partner organization' },
  OPERATOR: { label: 'Operator' },
};

const groupOf = (kind: string): ApplicationGroup | undefined => KINDS[kind]?.group;

export const APPLICATION_KIND_LABELS: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(KINDS).map(([kind, { label }]) => [kind, label]),
);

export const isMerchantApplication = (kind: string): boolean => groupOf(kind) === 'merchants';

export const isPudoApplication = (kind: string): boolean => groupOf(kind) === 'pudo';

/** Whether it shows as one line until somebody opens it; the others are always open. */
export const opensOnRequest = (kind: string): boolean =>
  isMerchantApplication(kind) || isPudoApplication(kind) || groupOf(kind) === 'delivery';

/** @param search Any part of the name, in any case. */
export const applicationMatches = (
  { kind, name }: Pick<ListedApplication, 'kind' | 'name'>,
  group: ApplicationGroup,
  search: string,
): boolean => (group === 'all' || groupOf(kind) === group) && matchesResolutionSearch(search, name);

export const APPLICATION_STATUS_FILTERS = [
  { value: 'OPEN', label: 'Needs review' },
  { value: 'SUBMITTED', label: 'Submitted' },
  { value: 'UNDER_REVIEW', label: 'Under review' },
  { value: 'MORE_INFORMATION_REQUIRED', label: 'Waiting on applicant' },
  { value: 'APPROVED', label: 'Approved' },
  { value: 'REJECTED', label: 'Rejected' },
] as const;

export type ApplicationStatusFilter = (typeof APPLICATION_STATUS_FILTERS)[number]['value'];

export const applicationStatusLabel = codeLabels({
  SUBMITTED: 'Waiting for review',
  UNDER_REVIEW: 'Being reviewed',
  MORE_INFORMATION_REQUIRED: 'Waiting for applicant',
  APPROVED: 'Approved',
  REJECTED: 'Rejected',
});

export const isReviewable = ({
  application_status,
}: Pick<ListedApplication, 'application_status'>): boolean =>
  application_status === 'SUBMITTED' || application_status === 'UNDER_REVIEW';

interface BusinessFocus {
  value: '' | 'HEALTH' | 'EATS';
  label: string;
  /** Said when no application of the list is of that business. */
  none: string;
  holds: (data: ApplicationData) => boolean;
}

/** What a merchant's business may be narrowed to. */
export const BUSINESS_FOCUSES: readonly [BusinessFocus, ...BusinessFocus[]] = [
  { value: '', label: 'All businesses', none: 'Nothing here.', holds: () => true },
  {
    value: 'HEALTH',
    label: 'Health businesses',
    none: 'No Health applications in this list.',
    holds: healthApplication,
  },
  {
    value: 'EATS',
    label: 'Restaurant businesses',
    none: 'No restaurant applications in this list.',
    holds: restaurantApplication,
  },
];

/** A business that sells food and drinks and nothing else. The list's filter takes more. */
export const isRestaurantOnly = ({
  restaurantRegistration,
  sellingActivities,
}: ApplicationData): boolean =>
  restaurantRegistration === true &&
  Array.isArray(sellingActivities) &&
  sellingActivities.length === 1 &&
  sellingActivities[0] === 'RESTAURANT';
