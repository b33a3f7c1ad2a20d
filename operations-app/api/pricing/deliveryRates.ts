import { get, path, post, putOrAsk, type StillSo, withFormQuery, withQuery } from '../request';
import type { SavedCitySetting } from './cityChanges';

/** A rate in force. Amounts and distances are decimal texts. */
export interface DeliveryRate {
  delivery_rate_id: string;
  scope: string;
  channel: string;
  /** Of a rate with the scope CITY; any other has a country. */
  city_id?: string | null;
  country_id?: string | null;
  leg_kind: string;
  route_kind?: string | null;
  /** Null for a commission. */
  vehicle_type?: string | null;
  /** Only of a commission; any other rate has the fields below. */
  value_percentage?: string | null;
  base_fee?: string | null;
  distance_rate?: string | null;
  /** "NONE" where the distance costs nothing. */
  distance_pricing?: string | null;
  /** What the base fee covers; null where the service's own default holds. */
  included_km?: string | null;
  night_charge?: string | null;
  /** In minutes after midnight. */
  night_start_minute?: number | null;
  night_end_minute?: number | null;
}

export interface DeliveryOpsRole {
  role: string;
  countryId?: string | null;
  cityId?: string | null;
}

export interface DeliveryRates {
  rates: DeliveryRate[];
  /** What the worker who asks may set. */
  myRoles: DeliveryOpsRole[];
}

/** The legs that can't be priced in a city. */
export interface RateCoverageCity {
  cityId: string;
  cityName: string;
  missing: { legKind: string; vehicleType?: string | null }[];
}

export interface DeliveryRateFilters {
  countryId?: string;
  cityId?: string;
  /** Past versions too. */
  history?: boolean;
}

export const listDeliveryRates = ({ countryId, cityId, history }: DeliveryRateFilters = {}) =>
  get<DeliveryRates>(withFormQuery('/operations/delivery-rates', { countryId, cityId, history }));

/** One rate of a leg. Amounts and distances are decimal texts. */
export interface NewDeliveryRate {
  scope: string;
  /** Left out for B2C. */
  channel?: string;
  /** The city of a rate with the scope CITY; any other has a country. */
  cityId?: string;
  countryId?: string;
  /** Only for LINEHAUL legs. */
  destinationCityId?: string;
  routeKind?: string;
  legKind: string;
  vehicleType: string | null;
  /** Of a commission; any other rate has the fields below. */
  percentage?: string;
  baseFee?: string;
  distanceRate?: string;
  includedKm?: string;
  nightCharge?: string;
  /** The night's start and end go together, as HH:MM. */
  nightStart?: string;
  nightEnd?: string;
}

export const setDeliveryRate = (rate: NewDeliveryRate, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/delivery-rates', rate, still);

export const endDeliveryRate = (rateId: string, reason: string, _still: StillSo) =>
  post<SavedCitySetting>(path`/operations/delivery-rates/${rateId}/end`, { reason });

export const getDeliveryRateCoverage = (cityId?: string | null) =>
  get<RateCoverageCity[]>(withQuery('/operations/delivery-rates/coverage', { cityId }));

/** The same for the city that the worker is assigned to. */
export const listAssignedCityRates = () =>
  get<DeliveryRates>('/operations/city-pricing/delivery-rates');

export const setAssignedCityRate = (rate: NewDeliveryRate, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/city-pricing/delivery-rates', rate, still);

export const endAssignedCityRate = (rateId: string, reason: string, _still: StillSo) =>
  post<SavedCitySetting>(path`/operations/city-pricing/delivery-rates/${rateId}/end`, { reason });

export const getAssignedCityCoverage = () =>
  get<RateCoverageCity[]>('/operations/city-pricing/delivery-rates/coverage');
