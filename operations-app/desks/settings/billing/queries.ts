import { queryOptions } from '@tanstack/react-query';
import {
  getAdvertisingBilling,
  listAdvertisingAccounts,
} from '../../../api/settings/advertisingBilling';

declare global {
  interface ReadFamilies {
    'ad-accounts': true;
    'ad-billing': true;
  }
}

/** @param city Empty for the platform's default. */
export const adBilling = (city: string) =>
  queryOptions({
    queryKey: ['ad-billing', city],
    queryFn: () => getAdvertisingBilling(city || undefined),
  });

export const adAccounts = queryOptions({
  queryKey: ['ad-accounts'],
  queryFn: listAdvertisingAccounts,
});
