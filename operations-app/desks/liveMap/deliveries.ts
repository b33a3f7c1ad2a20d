import type { MapDelivery } from '../../api/liveMap/liveMap';
import { joined, since } from '../../desk-kit/words';

export const carrierOf = ({ rider_name, rider_id }: MapDelivery): string =>
  rider_name || rider_id || 'unassigned';

export const timeInState = ({ state_entered_at }: MapDelivery, generatedAt: string): string =>
  since(state_entered_at, Date.parse(generatedAt));

/** Its way and how long it has stood where it is. */
export const deliveryLine = (delivery: MapDelivery, generatedAt: string): string =>
  joined(
    `${delivery.merchant_name || delivery.merchant_id} → ${carrierOf(delivery)} → customer`,
    `${timeInState(delivery, generatedAt)} in state`,
  );
