import { put, putOrAsk, type StillSo } from '../request';

/** A group of cities that count as one for deliveries. */
export interface DeliveryCityChange {
  /** Left out for a new group. */
  groupId?: string;
  name: string;
  cityIds: string[];
  reason: string;
}

/** A new one has no id yet, so a second of the same would stand beside it. */
export const saveDeliveryCity = (group: DeliveryCityChange, still: StillSo) =>
  (group.groupId ? put : putOrAsk)('/operations/delivery-cities', group, still);
