import { get, path, post, put, withQuery } from './request';
import type { SecondConfirmationTrail } from './secondConfirmation';

export interface Country {
  country_id: string;
  name: string;
}

export const listCountries = () => get<Country[]>('/operations/countries');

export interface NewCountry {
  name: string;
  /** The currency's code in capitals. */
  currency: string;
  timezone: string;
  phoneFormat?: string;
  languages: string[];
}

export const createCountry = (country: NewCountry) => post('/operations/countries', country);

export const setCountryActivation = (countryId: string, status: string, expectedVersion: number) =>
  post(path`/operations/countries/${countryId}/activation`, { status, expectedVersion });

export interface City {
  city_id: string;
  name: string;
}

export const listCities = (countryId?: string) =>
  get<City[]>(withQuery('/operations/cities', { countryId }));

export const createCity = (city: { countryId: string; name: string }) =>
  post('/operations/cities', city);

export const setCityActivation = (cityId: string, status: string, expectedVersion: number) =>
  post(path`/operations/cities/${cityId}/activation`, { status, expectedVersion });

export interface Ward {
  ward_id: string;
  name: string;
}

export const listCityWards = (cityId: string) =>
  get<Ward[]>(path`/operations/cities/${cityId}/wards`);

export const createWard = (cityId: string, name: string) =>
  post(path`/operations/cities/${cityId}/wards`, { name });

export const getCityReadiness = (cityId: string) =>
  get(path`/operations/cities/${cityId}/readiness`);

export const reviewCityReadinessItem = (cityId: string, itemKey: string, note?: string) =>
  post(path`/operations/cities/${cityId}/readiness/${itemKey}/review`, note ? { note } : {});

export const getGeographyOverview = () => get('/operations/geography/overview');

export interface CityZones {
  /** The request to restrict the whole city. */
  city_restriction_request?: SecondConfirmationTrail | null;
}

export const getCityZones = (cityId: string) =>
  get<CityZones>(path`/operations/geography/cities/${cityId}/zones`);

/** Restricts one ward, or a whole city once country authority confirms it. */
export type GeoRestriction = ({ wardId: string } | { cityId: string }) & {
  reason: string;
  endsAt: string;
};

export const createGeoRestriction = (restriction: GeoRestriction) =>
  post('/operations/geography/restrictions', restriction);

export const cancelGeoRestriction = (
  restrictionId: string,
  change: { reason: string; expectedVersion: number },
) => post(path`/operations/geography/restrictions/${restrictionId}/cancel`, change);

export const approveCityRestriction = (cityId: string, expectedApprovalId: string) =>
  post(path`/operations/geography/cities/${cityId}/restriction-request/approve`, {
    expectedApprovalId,
  });

export const rejectCityRestriction = (cityId: string, note: string, expectedApprovalId: string) =>
  post(path`/operations/geography/cities/${cityId}/restriction-request/reject`, {
    note,
    expectedApprovalId,
  });

export type Boundary = [latitude: number, longitude: number][];

export const previewWardBoundary = (wardId: string, boundary: Boundary) =>
  post(path`/operations/geography/wards/${wardId}/boundary/preview`, { boundary });

export interface BoundaryChange {
  boundary: Boundary;
  expectedVersion: number;
  reason: string;
}

export const saveWardBoundary = (wardId: string, change: BoundaryChange) =>
  put(path`/operations/geography/wards/${wardId}/boundary`, change);

export const listLocationSubmissions = ({
  status = 'SUBMITTED',
  page = 1,
}: {
  status?: string;
  page?: number;
} = {}) => get(path`/operations/geography/location-submissions?status=${status}&page=${page}`);

export interface LocationReview {
  decision: 'APPROVE' | 'REJECT' | 'MERGE';
  note?: string;
  /** The submission that a merge keeps. */
  mergeIntoId?: string;
  expectedVersion: number;
}

export const reviewLocationSubmission = (submissionId: string, review: LocationReview) =>
  post(path`/operations/geography/location-submissions/${submissionId}/review`, review);

export interface LocationLifecycleChange {
  action: 'PUBLISH' | 'MARK_STALE' | 'REVERIFY';
  reason?: string;
  expectedVersion: number;
}

export const changeLocationLifecycle = (submissionId: string, change: LocationLifecycleChange) =>
  post(path`/operations/geography/location-submissions/${submissionId}/lifecycle`, change);
