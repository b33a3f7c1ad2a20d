import { get, path, post, type StillSo, withQuery } from '../request';

/** Work on a city's settings that an officer of that city does for its City Manager. */
export interface CityDelegation {
  delegation_id: string;
  officer_id: string;
  /** The kinds of settings, such as "PRICE_BANDS". */
  modules: string[];
  task?: string | null;
  /** A day, or a moment that begins with one. */
  due_at?: string | null;
  status: string;
  /** Missing while it stands. */
  revoked_at?: string | null;
}

export const listCityDelegations = (cityId: string) =>
  get<CityDelegation[]>(withQuery('/operations/city-delegations', { cityId }));

/** The same for the city that the worker is assigned to. */
export const listAssignedCityDelegations = () =>
  get<CityDelegation[]>('/operations/city-pricing/delegations');

export interface NewCityDelegation {
  cityId: string;
  officerId: string;
  modules: string[];
  task: string;
  instructions: string;
  /** Left out where there is no hurry. */
  dueAt?: string;
  /** The officer may pass the work on, though never the right to approve. */
  mayDelegate: boolean;
}

export const delegateCityWork = (delegation: NewCityDelegation) =>
  post('/operations/city-delegations', delegation);

export const delegateAssignedCityWork = (delegation: NewCityDelegation) =>
  post('/operations/city-pricing/delegations', delegation);

/** @param reassignTo The officer who takes the work over, if anybody does. */
export const revokeCityDelegation = (
  delegationId: string,
  reassignTo: string | undefined,
  still: StillSo,
) => post(path`/operations/city-delegations/${delegationId}/revoke`, { reassignTo }, still);

export const revokeAssignedCityDelegation = (
  delegationId: string,
  reassignTo: string | undefined,
  still: StillSo,
) => post(path`/operations/city-pricing/delegations/${delegationId}/revoke`, { reassignTo }, still);
