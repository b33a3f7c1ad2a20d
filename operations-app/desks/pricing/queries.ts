import { queryOptions } from '@tanstack/react-query';
import { listAssignedCityChanges, listCityChanges } from '../../api/pricing/cityChanges';
import {
  listAssignedCityDelegations,
  listCityDelegations,
} from '../../api/pricing/cityDelegations';
import { listAssignedCityBands, listDeliveryBands } from '../../api/pricing/deliveryBands';
import {
  getAssignedCityCoverage,
  getDeliveryRateCoverage,
  listAssignedCityRates,
  listDeliveryRates,
} from '../../api/pricing/deliveryRates';
import { previewDeliveryFee, type SampleTrip } from '../../api/pricing/feePreview';
import { listHandlingServices } from '../../api/pricing/handlingServices';
import {
  getProductMeasurements,
  listMeasurementAlerts,
  type MeasurementAlertFilters,
} from '../../api/pricing/measurements';
import {
  getVehicleCapacity,
  type Load,
  previewVehicleFit,
} from '../../api/pricing/vehicleCapacity';
import type { Families } from '../../desk-kit/write/refreshFamilies';

declare global {
  interface ReadFamilies {
    'delivery-rates': true;
    'delivery-rate-coverage': true;
    'delivery-bands': true;
    'vehicle-capacity': true;
    'vehicle-fit': true;
    'measurement-alerts': true;
    'measurement-detail': true;
    'city-changes': true;
    'city-delegations': true;
    'handling-services': true;
    'fee-preview': true;
  }
}

export const measurementAlerts = (filters: MeasurementAlertFilters) =>
  queryOptions({
    queryKey: ['measurement-alerts', filters],
    queryFn: () => listMeasurementAlerts(filters),
  });

export const productMeasurements = (productId: string) =>
  queryOptions({
    queryKey: ['measurement-detail', productId],
    queryFn: () => getProductMeasurements(productId),
    enabled: productId !== '',
  });

/** The service keeps the prices of a worker's own city at addresses of their own, with rights of their own. */
export interface PricedCity {
  cityId: string;
  assigned: boolean;
}

/** Without a city those of all. */
export const deliveryRates = ({ cityId, assigned }: PricedCity) =>
  queryOptions({
    queryKey: ['delivery-rates', cityId, assigned],
    queryFn: () =>
      assigned ? listAssignedCityRates() : listDeliveryRates(cityId ? { cityId } : undefined),
  });

/** All that a worker may change: a list that is narrowed to one city lacks what a form can choose. */
export const ratesToChange = (city: PricedCity) =>
  deliveryRates(city.assigned ? city : { ...city, cityId: '' });

export const rateCoverage = ({ cityId, assigned }: PricedCity) =>
  queryOptions({
    queryKey: ['delivery-rate-coverage', cityId, assigned],
    queryFn: () => (assigned ? getAssignedCityCoverage() : getDeliveryRateCoverage(cityId)),
  });

/** @param history Past versions too. */
export const deliveryBands = ({ cityId, assigned }: PricedCity, history: boolean) =>
  queryOptions({
    queryKey: ['delivery-bands', cityId, assigned, history],
    queryFn: () => (assigned ? listAssignedCityBands(history) : listDeliveryBands(cityId, history)),
    enabled: cityId !== '',
  });

export const vehicleCapacity = (cityId: string) =>
  queryOptions({
    queryKey: ['vehicle-capacity', cityId],
    queryFn: () => getVehicleCapacity(cityId),
    enabled: cityId !== '',
  });

/** Which vehicles can carry a load, once both of its figures are there. */
export const vehicleFit = (cityId: string, load: Load) =>
  queryOptions({
    queryKey: ['vehicle-fit', cityId, load],
    queryFn: () => previewVehicleFit(cityId, load),
    enabled: cityId !== '' && load.actualKg !== '' && load.volumeL !== '',
  });

/** Without a city or a status those of all. */
export const cityChanges = ({ cityId, assigned }: PricedCity, status: string) =>
  queryOptions({
    queryKey: ['city-changes', cityId, status, assigned],
    queryFn: () => (assigned ? listAssignedCityChanges : listCityChanges)({ cityId, status }),
  });

export const cityDelegations = ({ cityId, assigned }: PricedCity) =>
  queryOptions({
    queryKey: ['city-delegations', cityId, assigned],
    queryFn: () => (assigned ? listAssignedCityDelegations() : listCityDelegations(cityId)),
  });

export const handlingServices = (cityId: string) =>
  queryOptions({
    queryKey: ['handling-services', cityId],
    queryFn: () => listHandlingServices(cityId),
    enabled: cityId !== '',
  });

/** @param at When it was asked: every time prices are read afresh. */
export const feePreview = ({ trip, at }: { trip: SampleTrip; at: number }) =>
  queryOptions({
    queryKey: ['fee-preview', trip, at],
    queryFn: () => previewDeliveryFee(trip),
    meta: { oldAnswer: 'goes when failed' },
  });

/** What a City Manager's approval puts in force, besides weights and sizes. */
export const CITY_SETTINGS = [
  'delivery-rates',
  'delivery-rate-coverage',
  'delivery-bands',
  'vehicle-capacity',
  'vehicle-fit',
  'handling-services',
  'handling-rules',
] as const satisfies Families;
