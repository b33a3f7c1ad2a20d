import { queryOptions } from '@tanstack/react-query';
import {
  type CustomerRecords,
  type CustomerRecordsAsked,
  listCustomerRecords,
  searchCustomers,
} from '../../api/customers/customerAccounts';
import { getOrNothing, path } from '../../api/request';
import { type RawRead, rawRead } from '../../desk-kit/tools/RawAnswer';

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
    meta: { oldAnswer: 'goes when read again' },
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
    meta: { oldAnswer: 'goes when read again' },
    ...onlyWhileShown,
  });

const ROOT = '/operations/marketplace-trust';

export const rewardsPrograms = rawRead(`${ROOT}/rewards-programs`, 'ops-rewards-programs');
export const rewardChecks = rawRead(`${ROOT}/reward-checks`, 'ops-reward-checks');
export const availabilityOverview = rawRead(`${ROOT}/availability-overview`, 'ops-availability');
export const giftOrders = rawRead(`${ROOT}/gift-orders`, 'ops-gift-orders');

/** @param reference An order's number or its id. */
export const orderReference = (reference: string): RawRead => ({
  queryKey: ['ops-order-ref', reference],
  // The address is made here, where a text that can't stand in one fails the read and not the screen.
  queryFn: () => getOrNothing(path`/operations/marketplace-trust/order-references/${reference}`),
  retry: false,
});
