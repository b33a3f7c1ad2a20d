// Accounts of merchants and delivery partners. What they are owed stands in settlements.

import { get, path, post } from './request';

export const listMerchantAccounts = () => get('/operations/accounts/merchants');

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
  post('/operations/accounts/merchants', account);

export const suspendMerchant = (merchantId: string, expectedVersion: number) =>
  post(path`/operations/accounts/merchants/${merchantId}/suspend`, { expectedVersion });

export const reactivateMerchant = (merchantId: string, expectedVersion: number) =>
  post(path`/operations/accounts/merchants/${merchantId}/reactivate`, { expectedVersion });

export const listRiderAccounts = () => get('/operations/accounts/riders');

export const getRiderAccount = (riderId: string) =>
  get(path`/operations/accounts/riders/${riderId}`);

export interface NewRiderAccount {
  phone: string;
  name: string;
  vehicleType: string;
  wardId?: string;
}

export const createRiderAccount = (account: NewRiderAccount) =>
  post('/operations/accounts/riders', account);

export const suspendRider = (riderId: string, expectedVersion: number) =>
  post(path`/operations/accounts/riders/${riderId}/suspend`, { expectedVersion });

export const reactivateRider = (riderId: string, expectedVersion: number) =>
  post(path`/operations/accounts/riders/${riderId}/reactivate`, { expectedVersion });
