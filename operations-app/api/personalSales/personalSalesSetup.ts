import { getNow, path, post } from '../request';

/** How sales between customers are set up, and what comes of them. Amounts are decimal texts. */
const ROOT = '/operations/c2c';

export interface C2cCategory {
  category_id: string;
  name: string;
  /** Open to personal sales. */
  allowed: boolean;
  high_risk: boolean;
  /** Operations closed it. */
  explicitly_closed: boolean;
}

export interface C2cCity {
  city_id: string;
  name?: string | null;
  enabled: boolean;
  /** "AUTOMATIC", "SUSPENDED", or something else that Operations decided. */
  mode: string;
}

export interface C2cSettingsRecord {
  settings?: {
    version?: number;
    confirmation_interval_days?: number | null;
    photo_min?: number | null;
    photo_max?: number | null;
    allowed_conditions?: string[] | null;
    buyer_collection_days?: number | null;
    collection_reminder_days_before?: number[] | null;
    return_window_hours?: number | null;
    return_handover_hours?: number | null;
    settlement_delay_hours?: number | null;
    terms_version?: string | null;
  } | null;
  setup_warnings?: string[];
  categories?: C2cCategory[];
  cities?: C2cCity[];
}

/** Only what is to change. */
export interface C2cSettingsChange {
  confirmationIntervalDays?: string;
  reminderOffsetsHours?: number[];
  photoMin?: string;
  photoMax?: string;
  allowedConditions?: string[];
  returnedFeeReminderOffsetsHours?: number[];
  buyerCollectionDays?: string;
  /** None for a reminder every day. */
  collectionReminderDaysBefore?: number[];
  riskRules?: unknown;
}

export interface C2cHandlingFeeRule {
  rule_id: string;
  amount: string;
  /** "PER_PARCEL", or "PER_EVENT" for the kinds below. */
  basis: string;
  event_kinds?: string[] | null;
  payer: string;
  /** Without either of them the rule holds in all cities. */
  city_id?: string | null;
  station_id?: string | null;
  effective_from?: string | null;
  effective_to?: string | null;
  waiver_eligible: boolean;
  enabled: boolean;
}

export interface C2cHandlingFees {
  rules: C2cHandlingFeeRule[];
  /** The kinds of handling that the service knows. */
  event_kinds: string[];
}

/** A rule to save; with an id it replaces that one. What was never set is left out. */
export interface C2cHandlingFeeForm {
  ruleId?: string;
  amount: string;
  basis: string;
  payer: string;
  eventKinds?: string[];
  cityId?: string;
  stationId?: string;
  effectiveFrom?: string;
  effectiveTo?: string;
  waiverEligible?: boolean;
}

export interface C2cHandlingEvents {
  by_station: {
    city_id?: string | null;
    station_id: string;
    event_kind: string;
    events: number;
    charge_state: string;
    fees: string;
  }[];
  events: {
    event_id: string;
    event_kind: string;
    /** "ASSESSED" for a fee that can still be waived. */
    charge_state: string;
    fee_amount: string;
    occurred_at: string;
  }[];
}

export interface C2cCityReadiness {
  availability: { blockers: string[] };
  coverage: { operational_stations: number; wards_without_station: string[] };
  setup_warnings: string[];
  delivery_rates: { ready: boolean; message: string };
}

interface C2cDirection {
  ready: boolean;
  /** Why it isn't ready. */
  reason?: string | null;
  estimated_transport_total?: string;
  next_departure?: { planned_departure_at: string } | null;
  legs?: { sequence: number; kind: string; vehicle: string; transport_estimate: string }[];
}

export interface C2cIntercityPreview {
  note: string;
  configuration_ready: boolean;
  handling_fee_status: string;
  forward: C2cDirection;
  reverse: C2cDirection;
}

export interface C2cAuditEvent {
  event_id: string;
  created_at: string;
  action: string;
  subject_type: string;
  subject_id: string;
  actor_type: string;
  actor_id?: string | null;
  reason?: string | null;
}

export const getC2cSettings = () => getNow<C2cSettingsRecord>(`${ROOT}/settings`);
export const getC2cHandlingFees = () => getNow<C2cHandlingFees>(`${ROOT}/handling-fees`);
export const getC2cHandlingEvents = () => getNow<C2cHandlingEvents>(`${ROOT}/handling-events`);
/** Nobody knows its fields in advance. */
export const getC2cReport = () => getNow(`${ROOT}/report`, { asWritten: true });
export const getC2cAudit = () => getNow<C2cAuditEvent[]>(`${ROOT}/audit`);

export const getC2cCity = (cityId: string) =>
  getNow<C2cCityReadiness>(path`/operations/c2c/cities/${cityId}`);

/** Two PUDOs, between which a price is asked for. */
export interface C2cRoute {
  originStationId: string;
  destinationStationId: string;
}

export const previewC2cIntercity = (route: C2cRoute) =>
  post<C2cIntercityPreview>(`${ROOT}/delivery-rates/intercity-preview`, route, 'same again');
