import { path, post } from '../request';

export interface DeliveryOpsGrant {
  operatorId: string;
  role: 'CITY_DELIVERY_OPERATIONS_MANAGER';
  cityId: string;
}

export const grantDeliveryOpsRole = (grant: DeliveryOpsGrant) =>
  post('/operations/delivery-ops-roles', grant);

export const revokeDeliveryOpsRole = (grantId: string) =>
  post(path`/operations/delivery-ops-roles/${grantId}/revoke`, undefined, 'same again');
