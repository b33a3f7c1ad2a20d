import { get, put, type StillSo } from '../request';

/** The time estimate that customers see for a delivery within their city. */
export interface DeliveryServiceRule {
  delivery_service_rule_id: string;
  version: number;
  /** Nothing for every city. */
  city_id?: string | null;
  /** Assumed where the merchant gave none. */
  default_preparation_minutes?: number | null;
  window_minutes: number;
  active: boolean;
}

export const listDeliveryServiceRules = () =>
  get<DeliveryServiceRule[]>('/operations/delivery-service-rules');

export interface DeliveryServiceRuleChange {
  serviceType: 'STANDARD';
  cityId?: string;
  defaultPreparationMinutes?: number;
  windowMinutes?: number;
}

export const saveDeliveryServiceRule = (rule: DeliveryServiceRuleChange, still: StillSo) =>
  put('/operations/delivery-service-rules', rule, still);

export interface DeliveryOverview {
  last_24_hours: {
    /** Orders by the code of their delivery service. */
    orders_by_service: Record<string, number>;
    without_an_estimate: number;
    /** Parts of orders that came from another city. */
    inter_city_parts: number;
    /** Calls to customers by how they ended. */
    contact_attempts: Record<string, number>;
  };
  /** After how long without an event a delivery counts as stale. */
  stale_minutes: number;
  stale_deliveries: {
    parcel_id: string;
    order_id?: string | null;
    state: string;
    minutes_in_state: number;
  }[];
  late_against_estimate: { order_id: string; estimated_by: string }[];
  carrying_without_live_location: unknown[];
}

export const getDeliveryOverview = () => get<DeliveryOverview>('/operations/delivery-overview');

/** When customers may have their order delivered later. Times of day are minutes after midnight. */
export interface DeliveryScheduleRule {
  delivery_schedule_rule_id: string;
  version: number;
  /** Nothing for every city. */
  city_id?: string | null;
  /** After today; 0 for today only. */
  days_ahead: number;
  slot_minutes: number;
  first_slot_minute: number;
  last_slot_start_minute: number;
  active: boolean;
}

export const listDeliveryScheduleRules = () =>
  get<DeliveryScheduleRule[]>('/operations/delivery-schedule-rules');

export interface DeliveryScheduleRuleChange {
  cityId?: string;
  daysAhead?: number;
  slotMinutes?: number;
  firstSlotMinute?: number;
  lastSlotStartMinute?: number;
  active: boolean;
}

export const saveDeliveryScheduleRule = (rule: DeliveryScheduleRuleChange, still: StillSo) =>
  put('/operations/delivery-schedule-rules', rule, still);
