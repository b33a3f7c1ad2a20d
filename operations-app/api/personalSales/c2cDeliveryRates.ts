import { getNow, path, post } from '../request';
import type { C2cRoute } from './personalSalesSetup';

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
  post<C2cDeliveryPreview>('/operations/c2c/delivery-rates/preview', request, 'same again');
