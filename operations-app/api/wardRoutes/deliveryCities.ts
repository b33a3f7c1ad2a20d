import { put, type StillSo } from '../request';

/** A group of cities that count as one for deliveries. */
export interface DeliveryCityChange {
  /** Left out for a new group. */
  groupId?: string;
  name: string;
  cityIds: string[];
  reason: string;
}

export const saveDeliveryCity = (group: DeliveryCityChange, still: StillSo) =>
  put('/operations/delivery-cities', group, still);
