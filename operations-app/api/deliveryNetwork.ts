import { get, path, post, withQuery } from './request';

/** The edges of the visible part of the map. */
export interface MapBounds {
  north: number;
  south: number;
  east: number;
  west: number;
}

/** @param bounds Left out for the whole map. */
export const getLiveMap = (bounds?: MapBounds | null) => {
  const { north, south, east, west } = bounds ?? {};
  return get(withQuery('/operations/network/live-map', { north, south, east, west }));
};

export const listMultiLegOrders = () => get('/operations/network/multi-leg-orders');

export interface DeliveryOpsGrant {
  operatorId: string;
  role: 'CITY_DELIVERY_OPERATIONS_MANAGER';
  cityId: string;
}

export const grantDeliveryOpsRole = (grant: DeliveryOpsGrant) =>
  post('/operations/delivery-ops-roles', grant);

export const revokeDeliveryOpsRole = (grantId: string) =>
  post(path`/operations/delivery-ops-roles/${grantId}/revoke`);
