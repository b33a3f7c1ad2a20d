// Accounts of merchants and delivery partners. What they are owed stands in settlements.

import { get, path, post } from '../request';

export interface MerchantAccountSummary {
  id: string;
  business_name: string;
  active: boolean;
  contract_status: string;
  /** A suspension or reactivation names it, so that the service can refuse one of an older state. */
  version: number;
}

export const listMerchantAccounts = () =>
  get<MerchantAccountSummary[]>('/operations/accounts/merchants');

export const getMerchantAccount = (merchantId: string) =>
  get(path`/operations/accounts/merchants/${merchantId}`);

export interface NewMerchantAccount {
  merchantId: string;
  businessName: string;
  contactPerson: string;
  wardId: string;
  categoryId: string;
  latitude: number;
  longitude: number;
}

export const createMerchantAccount = (account: NewMerchantAccount) =>
  post<{ business_name: string }>('/operations/accounts/merchants', account);

export const suspendMerchant = (merchantId: string, expectedVersion: number) =>
  post(
    path`/operations/accounts/merchants/${merchantId}/suspend`,
    { expectedVersion },
    'versioned',
  );

export const reactivateMerchant = (merchantId: string, expectedVersion: number) =>
  post(
    path`/operations/accounts/merchants/${merchantId}/reactivate`,
    { expectedVersion },
    'versioned',
  );

export interface RiderAccountSummary {
  id: string;
  name: string;
  phone_number: string;
  active: boolean;
  version: number;
}

export const listRiderAccounts = () => get<RiderAccountSummary[]>('/operations/accounts/riders');

export const getRiderAccount = (riderId: string) =>
  get(path`/operations/accounts/riders/${riderId}`);

export interface NewRiderAccount {
  phone: string;
  name: string;
  vehicleType: string;
  wardId?: string;
}

export const createRiderAccount = (account: NewRiderAccount) =>
  post<{ name: string }>('/operations/accounts/riders', account);

export const suspendRider = (riderId: string, expectedVersion: number) =>
  post(path`/operations/accounts/riders/${riderId}/suspend`, { expectedVersion }, 'versioned');

export const reactivateRider = (riderId: string, expectedVersion: number) =>
  post(path`/operations/accounts/riders/${riderId}/reactivate`, { expectedVersion }, 'versioned');
