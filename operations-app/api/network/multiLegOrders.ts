import { get } from '../request';

/** One stretch of a parcel's way, carried by one delivery partner. */
export interface DeliveryLeg {
  leg_id: string;
  sequence_number: number;
  from: string;
  to: string;
  /** Ends at the customer with a PIN; the others end with a check-in. */
  is_final: boolean;
  agent_id?: string | null;
  /** In shillings, as a decimal text. */
  fee: string;
  status: string;
}

/** A merchant's part of an order that travels in several legs. */
export interface MultiLegGroup {
  fulfillment_group_id: string;
  order_id: string;
  state: string;
  total_fee: string;
  legs: DeliveryLeg[];
}

export const listMultiLegOrders = () =>
  get<MultiLegGroup[]>('/operations/network/multi-leg-orders');
