import { get, path, post, type StillSo, withQuery } from '../request';

/** What a save of a city's setting is answered: "PENDING_APPROVAL" where it waits for the City Manager. */
export interface SavedCitySetting {
  status?: string;
}

/** A change to a city's settings that waits for its City Manager, or did. */
export interface CityChangeRequest {
  request_id: string;
  /** Which kind of setting, such as "PRICE_BANDS". */
  module: string;
  /** What is done to it, such as "SET_BANDS". */
  action: string;
  city_id: string;
  prepared_by: string;
  /** The setting as it shall be. */
  payload: unknown;
  /** The setting that it would replace. */
  previous: unknown;
  /** Of the last reviewer. */
  review_comment?: string | null;
  status: string;
}

interface CityChangeFilters {
  /** Empty for every city. */
  cityId?: string;
  /** Empty for every status. */
  status: string;
}

export const listCityChanges = ({ cityId, status }: CityChangeFilters) =>
  get<CityChangeRequest[]>(withQuery('/operations/city-changes', { cityId, status }), {
    asWritten: true,
  });

/** The same for the city that the worker is assigned to. */
export const listAssignedCityChanges = ({ status }: CityChangeFilters) =>
  get<CityChangeRequest[]>(withQuery('/operations/city-pricing/changes', { status }), {
    asWritten: true,
  });

export interface CityChangeReview {
  /** "CLARIFY" asks whoever prepared it. */
  decision: 'APPROVE' | 'RETURN' | 'CLARIFY' | 'REJECT';
  /** Needed for all but an approval. */
  comment: string;
}

export const reviewCityChange = (requestId: string, review: CityChangeReview, still: StillSo) =>
  post(path`/operations/city-changes/${requestId}/review`, review, still);

export const reviewAssignedCityChange = (
  requestId: string,
  review: CityChangeReview,
  still: StillSo,
) => post(path`/operations/city-pricing/changes/${requestId}/review`, review, still);

/** Puts a returned change back in the queue. */
export const resubmitCityChange = (requestId: string, still: StillSo) =>
  post(path`/operations/city-changes/${requestId}/resubmit`, {}, still);

export const resubmitAssignedCityChange = (requestId: string, still: StillSo) =>
  post(path`/operations/city-pricing/changes/${requestId}/resubmit`, {}, still);
