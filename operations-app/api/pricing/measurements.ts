import { get, path, post, putOrAsk, type StillSo, withQuery } from '../request';

/** A product or category of which weight or size are missing. */
export interface MeasurementAlert {
  alert_id: string;
  /** Any status but RESOLVED is an open one. */
  status: string;
  kind: string;
  product_id?: string | null;
  product_name?: string | null;
  category_id?: string | null;
  missing_fields: string[];
  affected_listings?: number | null;
  affected_orders?: number | null;
  city_id?: string | null;
  /** Who took it. */
  assigned_to?: string | null;
}

export interface MeasurementAlertFilters {
  cityId: string;
  /** Empty for the open ones. */
  status: '' | 'RESOLVED' | 'ALL';
  /** A part of a product, category or merchant id. */
  q: string;
  /** What is missing; empty for either. */
  field: '' | 'weight' | 'dimensions';
}

export const listMeasurementAlerts = ({ cityId, status, q, field }: MeasurementAlertFilters) =>
  get<MeasurementAlert[]>(
    withQuery('/operations/measurement-alerts?', { cityId, status, q, field }),
  );

export const assignMeasurementAlert = (alertId: string, still: StillSo) =>
  post(path`/operations/measurement-alerts/${alertId}/assign`, {}, still);

export const resolveMeasurementAlert = (alertId: string, still: StillSo) =>
  post(path`/operations/measurement-alerts/${alertId}/resolve`, {}, still);

/** What the platform says of a product, for listings without values of their own. */
export interface PlatformMeasurement {
  measurement_id: string;
  scope: string;
  version: number;
  /** Null while it is in force. */
  superseded_at?: string | null;
  weight_kg?: number | null;
  length_cm?: number | null;
  width_cm?: number | null;
  height_cm?: number | null;
  reason: string;
  set_by_operator_id?: string | null;
}

/** What is charged by now where a listing has no values of its own. */
export interface ResolvedMeasurement {
  weightSource?: string | null;
  dimensionsSource?: string | null;
  actualKg?: number | null;
  volumetricKg?: number | null;
  volumeL?: number | null;
}

export interface ProductMeasurements {
  resolvedForListingsWithoutOwnValues?: ResolvedMeasurement;
  /** Past versions too. */
  platform: PlatformMeasurement[];
}

export const getProductMeasurements = (productId: string) =>
  get<ProductMeasurements>(path`/operations/measurements/${productId}`);

export type MeasurementScope = 'PRODUCT' | 'SUBCATEGORY' | 'CATEGORY';

/** Numbers go as they were typed, the empty text for a blank one. */
export interface PlatformMeasurementChange {
  /** The city whose City Manager approves. */
  cityId: string;
  scope: MeasurementScope;
  /** A product's or a category's id. */
  targetId: string;
  weightKg: string;
  lengthCm: string;
  widthCm: string;
  heightCm: string;
  reason: string;
  evidence: string;
}

export const savePlatformMeasurement = (change: PlatformMeasurementChange, still: StillSo) =>
  putOrAsk('/operations/platform-measurements', change, still);
