import { get, path, post, put, withQuery } from '../request';
import type { SecondConfirmationTrail } from '../secondConfirmation';

/** Whether a country or a city is open for business. */
export type ActivationStatus =
  'CONFIGURED' | 'READY_FOR_ACTIVATION' | 'ACTIVE' | 'SUSPENDED' | 'DEACTIVATED';

export interface CountryRow {
  country_id: string;
  name: string;
  /** The currency's code. */
  currency: string;
  timezone: string;
  activation_status: ActivationStatus;
  version: number;
}

export const listCountries = () => get<CountryRow[]>('/operations/countries');

export interface NewCountry {
  name: string;
  /** The currency's code in capitals. */
  currency: string;
  timezone: string;
  phoneFormat?: string;
  languages: string[];
}

export const createCountry = (country: NewCountry) => post('/operations/countries', country);

export const setCountryActivation = (
  countryId: string,
  status: ActivationStatus,
  expectedVersion: number,
) =>
  post(
    path`/operations/countries/${countryId}/activation`,
    { status, expectedVersion },
    'versioned',
  );

export interface CityRow {
  city_id: string;
  country_id: string;
  name: string;
  activation_status: ActivationStatus;
  version: number;
}

export const listCities = (countryId?: string) =>
  get<CityRow[]>(withQuery('/operations/cities', { countryId }));

export const createCity = (city: { countryId: string; name: string }) =>
  post('/operations/cities', city);

export const setCityActivation = (
  cityId: string,
  status: ActivationStatus,
  expectedVersion: number,
) => post(path`/operations/cities/${cityId}/activation`, { status, expectedVersion }, 'versioned');

export interface Ward {
  ward_id: string;
  name: string;
}

export const listCityWards = (cityId: string) =>
  get<Ward[]>(path`/operations/cities/${cityId}/wards`);

export const createWard = (cityId: string, name: string) =>
  post(path`/operations/cities/${cityId}/wards`, { name });

/** One launch check of a city. */
export interface ReadinessItem {
  key: string;
  label: string;
  /** "SHARED": a setting of the whole platform. */
  scope: string;
  /** The city can't open before it is ready. */
  critical: boolean;
  state: 'READY' | 'MISSING' | 'NEEDS_REVIEW';
  explanation: string;
  lastChange?: { at: string; by?: string | null } | null;
  /** The last confirmation for this city. */
  review?: { at: string; by: string } | null;
  /** A worker may confirm it for the city. */
  reviewable: boolean;
  /** The screen where it is set up. */
  setup?: { screen: string; tab?: string | null } | null;
}

export interface CityReadiness {
  city: { name: string };
  ready: boolean;
  /** The critical items that aren't ready. */
  blockers: unknown[];
  items: ReadinessItem[];
}

export const getCityReadiness = (cityId: string) =>
  get<CityReadiness>(path`/operations/cities/${cityId}/readiness`);

export const reviewCityReadinessItem = (cityId: string, itemKey: string, note?: string) =>
  post<CityReadiness>(
    path`/operations/cities/${cityId}/readiness/${itemKey}/review`,
    note ? { note } : {},
    'same again',
  );

export interface CityGeoSummary {
  city_id: string;
  name: string;
  zones: number;
  zones_with_boundary: number;
  coverage_pct?: number | null;
  restrictions_active: number;
  merchants_active: number;
  /** Those whose place on the map is known. */
  merchants_mapped: number;
  riders_active: number;
  riders_online: number;
  pudos_active: number;
  pudo_active: number;
  location_submissions_pending: number;
}

export interface GeographyOverview {
  /** The cities within the worker's reach. */
  cities: CityGeoSummary[];
  /** The cities of which the worker reaches single wards only. */
  ward_cities: { city_id: string; name: string }[];
  notes: string[];
  coverage_definition?: string | null;
  /** The countries whose configuration the worker may change. */
  configuration_country_ids: string[];
}

export const getGeographyOverview = () => get<GeographyOverview>('/operations/geography/overview');

/** Keeps deliveries out of a ward, or of a whole city, for a while. */
export interface GeoRestriction {
  restriction_id: string;
  /** Empty for a whole city. */
  ward_id?: string | null;
  starts_at: string;
  ends_at: string;
  reason: string;
  version: number;
}

export type Boundary = [latitude: number, longitude: number][];

/** A ward as the area that deliveries are made in. */
export interface WardZone {
  ward_id: string;
  name: string;
  /** What is missing for deliveries, a text each. */
  gaps: string[];
  merchants_active: number;
  /** Delivery partners based in the ward. */
  riders_active: number;
  riders_online: number;
  ward_fee_configured: boolean;
  location_submissions_pending: number;
  /** Empty or 0 while no boundary is drawn. */
  boundary_version?: number | null;
  boundary_updated_at?: string | null;
  boundary?: Boundary | null;
  restrictions: GeoRestriction[];
}

export interface CityZoneReport {
  city?: { name: string } | null;
  zones: WardZone[];
  /** Those of the whole city. */
  city_restrictions: GeoRestriction[];
  /** The request to restrict the whole city. */
  city_restriction_request?: SecondConfirmationTrail | null;
  /** The worker may restrict the whole city at once. */
  can_restrict_city: boolean;
  /** What the service doesn't offer for this city yet. */
  unavailable: string[];
}

export const getCityZones = (cityId: string) =>
  get<CityZoneReport>(path`/operations/geography/cities/${cityId}/zones`);

/** Restricts one ward or a whole city. */
export type NewGeoRestriction = ({ wardId: string } | { cityId: string }) & {
  reason: string;
  hours: number;
};

export interface NewRestrictionAnswer {
  /** It is only a request, which a second worker must approve. */
  pending_country_approval?: boolean;
}

const HOUR_MS = 3_600_000;
export const hoursFromNow = (hours: number): string =>
  new Date(Date.now() + hours * HOUR_MS).toISOString();

export const createGeoRestriction = ({ hours, ...restriction }: NewGeoRestriction) =>
  post<NewRestrictionAnswer | null>(
    '/operations/geography/restrictions',
    { ...restriction, endsAt: hoursFromNow(hours) },
    // Its end moves with the clock.
    { as: [restriction, hours] },
  );

export const cancelGeoRestriction = (
  restrictionId: string,
  change: { reason: string; expectedVersion: number },
) => post(path`/operations/geography/restrictions/${restrictionId}/cancel`, change, 'versioned');

export const approveCityRestriction = (cityId: string, expectedApprovalId: string) =>
  post(
    path`/operations/geography/cities/${cityId}/restriction-request/approve`,
    {
      expectedApprovalId,
    },
    'versioned',
  );

export const rejectCityRestriction = (cityId: string, note: string, expectedApprovalId: string) =>
  post(
    path`/operations/geography/cities/${cityId}/restriction-request/reject`,
    {
      note,
      expectedApprovalId,
    },
    'versioned',
  );

/** Which merchants a drawn boundary takes in. */
export interface BoundaryImpact {
  merchants_in_ward_inside: number;
  merchants_in_ward_outside: { name: string }[];
  merchants_of_other_wards_inside: { name: string }[];
  merchants_in_ward_without_coordinates: number;
  /** There are more merchants than were counted. */
  truncated: boolean;
  /** Only merchants of the worker's own wards were counted. */
  other_wards_limited: boolean;
}

export const previewWardBoundary = (wardId: string, boundary: Boundary) =>
  post<BoundaryImpact>(
    path`/operations/geography/wards/${wardId}/boundary/preview`,
    { boundary },
    'same again',
  );

export interface BoundaryChange {
  boundary: Boundary;
  expectedVersion: number;
  reason: string;
}

export const saveWardBoundary = (wardId: string, change: BoundaryChange) =>
  put(path`/operations/geography/wards/${wardId}/boundary`, change, 'versioned');

interface FieldWorker {
  name?: string | null;
  operator_id: string;
}

/** A place that a field worker mapped; trusted only once somebody else has reviewed it. */
export interface LocationSubmission {
  field_mapping_entry_id: string;
  version: number;
  name: string;
  feature_type: string;
  city?: { name: string } | null;
  ward?: { name: string } | null;
  latitude: number;
  longitude: number;
  submitted_by: FieldWorker;
  submitted_at: string;
  notes?: string | null;
  building?: string | null;
  unit?: string | null;
  street?: string | null;
  neighborhood?: string | null;
  captured_at?: string | null;
  gps_accuracy_m?: number | null;
  /** The kind of record that the place is linked to. */
  subject_type?: string | null;
  /** Paths of the service, or addresses. */
  photos?: string[];
  review_status: 'SUBMITTED' | 'APPROVED' | 'REJECTED' | 'MERGED';
  reviewed_by?: FieldWorker | null;
  reviewed_at?: string | null;
  review_note?: string | null;
  /** Approved places near it. */
  possible_duplicates?: { field_mapping_entry_id: string; name: string; distance_m: number }[];
  /** Of approved places. */
  lifecycle?: 'VERIFIED' | 'PUBLISHED' | 'REVERIFICATION_REQUIRED' | null;
  published_at?: string | null;
  last_verified_at?: string | null;
  stale_reason?: string | null;
}

export interface LocationSubmissionPage {
  rows: LocationSubmission[];
  total: number;
  page_size: number;
  /** Within how many metres duplicates are looked for. */
  duplicate_radius_m: number;
}

export const listLocationSubmissions = ({
  status = 'SUBMITTED',
  page = 1,
}: {
  status?: string;
  page?: number;
} = {}) =>
  get<LocationSubmissionPage>(
    path`/operations/geography/location-submissions?status=${status}&page=${page}`,
  );

export interface LocationReview {
  decision: 'APPROVE' | 'REJECT' | 'MERGE';
  note?: string;
  /** The submission that a merge keeps. */
  mergeIntoId?: string;
  expectedVersion: number;
}

export const reviewLocationSubmission = (submissionId: string, review: LocationReview) =>
  post(
    path`/operations/geography/location-submissions/${submissionId}/review`,
    review,
    'versioned',
  );

export interface LocationLifecycleChange {
  action: 'PUBLISH' | 'MARK_STALE' | 'REVERIFY';
  reason?: string;
  expectedVersion: number;
}

export const changeLocationLifecycle = (submissionId: string, change: LocationLifecycleChange) =>
  post(
    path`/operations/geography/location-submissions/${submissionId}/lifecycle`,
    change,
    'versioned',
  );
