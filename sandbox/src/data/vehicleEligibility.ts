/*
 * Lists the kinds of delivery legs and the settings that say which vehicles may take them, and how
 * long after the start an offer reaches each class. Settings refer to a leg kind by its name. A
 * kind can have several, one for each vehicle class, or none, as MERCHANT_TO_CUSTOMER has.
 */
import type { CityId } from './places';

/** The kinds of delivery legs; those that are required aren't offered without a vehicle. */
export const LEG_KINDS = [
  { legKind: 'MERCHANT_TO_CUSTOMER', required: false },
  { legKind: 'MERCHANT_TO_PUDO', required: true },
  { legKind: 'PUDO_TRANSFER_TO_PUDO', required: true },
  { legKind: 'PUDO_TO_CUSTOMER', required: false },
  { legKind: 'MERCHANT_TO_PUDO_TRANSFER', required: true },
  { legKind: 'LINEHAUL', required: true },
];

export interface EligibilitySeed {
  /**
   * Plain text, so the compiler doesn't notice a name that isn't among the leg kinds.
   */
  legKind: string;
  vehicleClass: string;
  enabled: boolean;
  /**
   * Staggers the offers: for LINEHAUL a bus gets them at once, a truck after 30 minutes.
   */
  offerDelayMinutes: number;
  /**
   * Null where no city is named; only the tricycle setting is for one city, kampala.
   */
  cityId: CityId | null;
  /**
   * Must not grow from one row to the next, so a new setting goes at the end.
   */
  daysAgo: number;
  reason: string;
}

/** What was set, the oldest first. */
export const VEHICLE_SETTINGS: EligibilitySeed[] = [
  {
    legKind: 'LINEHAUL',
    vehicleClass: 'BUS',
    enabled: true,
    offerDelayMinutes: 0,
    cityId: null,
    daysAgo: 90,
    reason: 'Coaches carry parcels between cities.',
  },
  {
    legKind: 'LINEHAUL',
    vehicleClass: 'TRUCK',
    enabled: true,
    offerDelayMinutes: 30,
    cityId: null,
    daysAgo: 90,
    reason: 'Trucks take what coaches leave.',
  },
  {
    legKind: 'MERCHANT_TO_PUDO',
    vehicleClass: 'MOTORCYCLE',
    enabled: true,
    offerDelayMinutes: 0,
    cityId: null,
    daysAgo: 60,
    reason: 'Most parcels are small.',
  },
  {
    legKind: 'MERCHANT_TO_PUDO',
    vehicleClass: 'VAN',
    enabled: true,
    offerDelayMinutes: 10,
    cityId: null,
    daysAgo: 60,
    reason: 'Vans come in when no motorcycle takes it.',
  },
  {
    legKind: 'PUDO_TRANSFER_TO_PUDO',
    vehicleClass: 'VAN',
    enabled: false,
    offerDelayMinutes: 0,
    cityId: null,
    daysAgo: 20,
    reason: 'No transfers inside a city before the depots are ready.',
  },
  {
    legKind: 'MERCHANT_TO_PUDO',
    vehicleClass: 'TRICYCLE',
    enabled: true,
    offerDelayMinutes: 5,
    cityId: 'kampala',
    daysAgo: 8,
    reason: 'Tricycles fit the market streets.',
  },
];
