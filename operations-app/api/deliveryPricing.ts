import type { SavedCitySetting } from './cityChanges';
import type { C2cRoute } from './personalSalesSetup';
import { get, getNow, path, post, put, withFormQuery, withQuery } from './request';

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
  vehicle_type: string | null;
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

export const setDeliveryRate = (rate: NewDeliveryRate) =>
  put<SavedCitySetting>('/operations/delivery-rates', rate);

export const endDeliveryRate = (rateId: string, reason: string) =>
  post<SavedCitySetting>(path`/operations/delivery-rates/${rateId}/end`, { reason });

export const getDeliveryRateCoverage = (cityId?: string | null) =>
  get<RateCoverageCity[]>(withQuery('/operations/delivery-rates/coverage', { cityId }));

/** The same for the city that the worker is assigned to. */
export const listAssignedCityRates = () =>
  get<DeliveryRates>('/operations/city-pricing/delivery-rates');

export const setAssignedCityRate = (rate: NewDeliveryRate) =>
  put<SavedCitySetting>('/operations/city-pricing/delivery-rates', rate);

export const endAssignedCityRate = (rateId: string, reason: string) =>
  post<SavedCitySetting>(path`/operations/city-pricing/delivery-rates/${rateId}/end`, { reason });

export const getAssignedCityCoverage = () =>
  get<RateCoverageCity[]>('/operations/city-pricing/delivery-rates/coverage');

/** A group of cities that count as one for deliveries. */
export interface DeliveryCityChange {
  /** Left out for a new group. */
  groupId?: string;
  name: string;
  cityIds: string[];
  reason: string;
}

export const saveDeliveryCity = (group: DeliveryCityChange) =>
  put('/operations/delivery-cities', group);

/** What personal sales pay for deliveries in a city; a rate is absent when none is in force. */
export interface C2cCityRates {
  coverage: {
    ready: boolean;
    city_name: string;
    message?: string | null;
    transport_rate?: { scope: string; base_fee: string; distance_rate: string } | null;
    commission_rate?: { scope: string; percentage: string } | null;
  };
  history: {
    delivery_rate_id: string;
    in_force: boolean;
    /** "DELIVERY_COMMISSION"; any other is transport. */
    leg_kind: string;
    scope: string;
    percentage?: string | null;
    base_fee?: string | null;
    distance_rate?: string | null;
    effective_from: string;
    effective_to?: string | null;
  }[];
}

export const getC2cCityRates = (cityId: string) =>
  getNow<C2cCityRates>(path`/operations/c2c/cities/${cityId}/delivery-rates`);

export interface C2cDeliveryPreview {
  delivery_fee: string;
  distance_meters: number;
  /** What each of them pays. */
  payer: { BUYER: string; SELLER: string };
}

export const previewC2cDelivery = (request: C2cRoute) =>
  post<C2cDeliveryPreview>('/operations/c2c/delivery-rates/preview', request);

export interface ClassEligibility {
  vehicleClass: string;
  /** Null where nobody has set it. */
  enabled: boolean | null;
  /** For how long an offer waits before this class sees it. */
  offerDelayMinutes: number | null;
  /** "NATIONAL" where a city follows the national defaults. */
  scope: string | null;
}

/** Which vehicles may carry one kind of delivery leg. */
export interface LegEligibility {
  legKind: string;
  /** The enabled classes; null where nothing restricts them. */
  allowed: string[] | null;
  /** Without an enabled class such a delivery isn't offered. */
  required: boolean;
  classes: ClassEligibility[];
}

export interface EligibilityChange {
  policy_id: string;
  effective_from: string;
  /** Null while it is in force. */
  effective_to: string | null;
  leg_kind: string;
  vehicle_class: string;
  enabled: boolean;
  /** Null for a national setting. */
  city_id: string | null;
  reason: string;
}

export interface VehicleEligibility {
  current: LegEligibility[];
  history: EligibilityChange[];
  mayChange: boolean;
}

/** @param cityId Without one, the national defaults. */
export const getVehicleEligibility = (cityId?: string | null) =>
  get<VehicleEligibility>(withQuery('/operations/vehicle-eligibility', { cityId }));

export interface VehicleEligibilityRule {
  /** Null for the national setting. */
  cityId: string | null;
  legKind: string;
  vehicleClass: string;
  enabled: boolean;
  offerDelayMinutes: number;
  reason: string;
}

export const setVehicleEligibility = (rule: VehicleEligibilityRule) =>
  put('/operations/vehicle-eligibility', rule);

/** A kind of goods, such as fragile ones. */
export interface ItemClass {
  classId: string;
  name: string;
  /** Vehicle class to whether it may carry such items between cities; one that is missing may not. */
  vehicles: Record<string, boolean>;
}

export interface ItemClassList {
  classes: ItemClass[];
  /** The codes of the vehicle classes, in the order in which they are shown. */
  vehicleClasses: string[];
  /** The categories of products with the class of each. */
  categories: { categoryId: string; name: string; classId: string | null }[];
}

export const listItemClasses = () => get<ItemClassList>('/operations/item-classes');

export interface ItemClassChange {
  /** Left out for a new class. */
  classId?: string;
  name: string;
  active: boolean;
  /** Vehicle class to whether it may carry such items. */
  vehicles: Record<string, boolean>;
  reason: string;
}

export const saveItemClass = (itemClass: ItemClassChange) =>
  put('/operations/item-classes', itemClass);

export const setCategoryItemClass = (
  categoryId: string,
  change: { classId: string | null; reason: string },
) => put(path`/operations/item-classes/categories/${categoryId}`, change);
