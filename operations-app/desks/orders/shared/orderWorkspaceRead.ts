import { queryOptions } from '@tanstack/react-query';
import { getOrderWorkspace, type OrderWorkspace } from '../../../api/orders/orderWorkspace';

/** What `useOrderAhead` has just asked for isn't asked for again by who draws it. */
export const ASKED_AHEAD = 2_000;

export const orderWorkspace = (orderId: string) =>
  queryOptions({
    queryKey: ['order-workspace', orderId],
    queryFn: () => getOrderWorkspace(orderId),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: 30_000,
    staleTime: ASKED_AHEAD,
  });

/** Who carries one of the order's parcels, for what must not touch anybody else. */
export function carrierIn({ lines }: OrderWorkspace, groupId: string) {
  const parcel = lines.find((line) => line.parcel?.fulfillment_group_id === groupId)?.parcel;
  return (
    parcel && {
      state: parcel.state,
      delivery_partner: parcel.rider?.name,
      rider_id: parcel.rider?.id,
    }
  );
}
