import { get, withQuery } from '../request';

/** How a delivery fee is made up. Amounts are decimal texts. */
export interface FeeBreakdown {
  vehicleBaseFee: string;
  includedKm: string | number;
  actualRoadKm: string | number;
  chargeableKm: string | number;
  /** How the distance is charged. */
  distancePricing: string;
  distanceCharge: string;
  weightSurcharge?: string | null;
  specialHandling?: string | null;
  handlingServices?: { label: string; fee: string }[];
  nightSurcharge?: string | null;
  totalBeforeRounding: string;
  totalDeliveryFee: string;
}

export interface FeePreview {
  /** Missing where the trip can't be priced. */
  breakdown?: FeeBreakdown | null;
  /** The rates that it would need. */
  missing: { legKind: string; vehicleType?: string | null }[];
}

/** A trip inside a city, all of it as it was typed; what is blank is left to the service. */
export interface SampleTrip {
  cityId: string;
  vehicle: string;
  roadKm: string;
  actualKg: string;
  volumetricKg: string;
  /** Between commas. */
  flags: string;
  /** As HH:MM. */
  localTime: string;
}

export const previewDeliveryFee = (trip: SampleTrip) => {
  const { cityId, vehicle, roadKm, actualKg, volumetricKg, flags, localTime } = trip;
  const values = { cityId, vehicle, roadKm, actualKg, volumetricKg, flags, localTime };
  return get<FeePreview>(withQuery('/operations/delivery-fee-preview', values));
};
