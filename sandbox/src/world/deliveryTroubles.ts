/*
 * Judges a parcel by its state, the minutes spent in it and its rider's position, and gives the
 * codes of the troubles that hold at this moment.
 */
import { MINUTES_TO_PICKUP, type TroubleCode } from '../data/dispatch';
import { isOnTheWay } from './fleet';
import type { OrderParcel } from './parcels';

const MINUTES_TO_ACCEPT = 30;

export const ageOf = ({ state_entered_at }: { state_entered_at: string }): number =>
  Date.now() - Date.parse(state_entered_at);

/** What is wrong with a delivery now. */
export function troublesOf({ parcel }: OrderParcel): TroubleCode[] {
  const { state, rider } = parcel;
  const minutes = ageOf(parcel) / 60_000;
  // A rider's position matters only while the parcel is assigned, picked up or out for delivery;
  // otherwise an old one is no trouble.
  const moving = state === 'RIDER_ASSIGNED' || isOnTheWay(parcel);
  const troubles: Partial<Record<TroubleCode, boolean>> = {
    NO_RIDER_ACCEPTED: state === 'AWAITING_RIDER_ASSIGNMENT' && minutes > MINUTES_TO_ACCEPT,
    PICKUP_OVERDUE: state === 'RIDER_ASSIGNED' && minutes > MINUTES_TO_PICKUP,
    DELIVERY_FAILED: state === 'DELIVERY_FAILED',
    LOCATION_NOT_CURRENT: moving && !!rider && rider.location_state !== 'CURRENT',
  };
  return (Object.keys(troubles) as TroubleCode[]).filter((code) => troubles[code]);
}
