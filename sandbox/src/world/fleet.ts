import type { MapPosition } from '../../../operations-app/api/liveMap/liveMap';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../data/marketplace';
import type { Order } from './orders';
import { allParcels, type OrderParcel } from './parcels';
import type { PartnerAccounts } from './partnerAccounts';

export const isOnTheWay = ({ state }: { state: string }): boolean =>
  state === 'PICKED_UP' || state === 'OUT_FOR_DELIVERY';

/** A delivery partner with what they have to do now. */
export type Rider = ReturnType<typeof fleetIn>[number];

export function fleetIn(world: { orders: Order[]; partnerAccounts: PartnerAccounts }) {
  const parcels = allParcels(world);
  return (Object.keys(DELIVERY_PARTNERS) as DeliveryPartnerId[]).map((id) => {
    const own = parcels.filter(({ parcel }) => parcel.rider?.id === id);
    return {
      id,
      ...DELIVERY_PARTNERS[id],
      isOnShift: !('offShift' in DELIVERY_PARTNERS[id]) && !world.partnerAccounts.isSuspended(id),
      toPickUp: own.filter(({ parcel }) => parcel.state === 'RIDER_ASSIGNED'),
      onTheWay: own.filter(({ parcel }) => isOnTheWay(parcel)),
    };
  });
}

export const jobsOf = ({ toPickUp, onTheWay }: Rider): OrderParcel[] => [...toPickUp, ...onTheWay];

/** How the live map knows a delivery partner. */
export const agentIdOf = (riderId: string): string => riderId.replace('rider', 'agent');

const METRES_A_DEGREE = 111_320;
const DETOUR = 1.3;

/** Good enough near the equator: the straight line, and what streets add to it. */
export const roadMetres = (from: MapPosition, to: MapPosition): number =>
  Math.round(Math.hypot(from.lat - to.lat, from.lng - to.lng) * METRES_A_DEGREE * DETOUR);
