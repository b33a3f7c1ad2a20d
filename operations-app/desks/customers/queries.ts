import { queryOptions } from '@tanstack/react-query';
import {
  type CustomerRecords,
  type CustomerRecordsAsked,
  listCustomerRecords,
  searchCustomers,
} from '../../api/customerAccounts';
import {
  findOrderReference,
  getAvailabilityOverview,
  listGiftOrders,
  listRewardChecks,
  listRewardsPrograms,
} from '../../api/rewards';

declare global {
  interface ReadFamilies {
    'marketplace-trust': true;
    'ops-rewards-programs': true;
    'ops-reward-checks': true;
    'ops-availability': true;
    'ops-gift-orders': true;
    'ops-order-ref': true;
  }
}

/** What is known of single customers is kept no longer than it is looked at. */
const onlyWhileShown = {
  gcTime: 0,
  retry: false,
  refetchOnReconnect: 'always',
} as const;

export const customerSearch = (term: string) =>
  queryOptions({
    queryKey: ['marketplace-trust', 'customer-search', term],
    queryFn: () => searchCustomers(term),
    ...onlyWhileShown,
  });

/** @param mode What the records are read for. */
export const customerRecords = <List extends keyof CustomerRecords>(
  list: List,
  asked: CustomerRecordsAsked,
  mode: string = list,
) =>
  queryOptions({
    queryKey: [
      'marketplace-trust',
      'customer-management',
      mode,
      asked.customerId,
      asked.offset,
      asked.status,
    ],
    queryFn: () => listCustomerRecords(list, asked),
    ...onlyWhileShown,
  });

export const rewardsPrograms = queryOptions({
  queryKey: ['ops-rewards-programs'],
  queryFn: listRewardsPrograms,
});

export const rewardChecks = queryOptions({
  queryKey: ['ops-reward-checks'],
  queryFn: listRewardChecks,
});

export const availabilityOverview = queryOptions({
  queryKey: ['ops-availability'],
  queryFn: getAvailabilityOverview,
});

export const giftOrders = queryOptions({
  queryKey: ['ops-gift-orders'],
  queryFn: listGiftOrders,
});

export const orderReference = (reference: string) =>
  queryOptions({
    queryKey: ['ops-order-ref', reference],
    queryFn: () => findOrderReference(reference),
    retry: false,
  });
