import { get, live, path, post, put, withQuery } from './request';

export type FulfilmentFilters = { section?: string; stage?: string; q?: string };

export interface FulfilmentDesk {
  rows: unknown[];
  /** Section to its number of orders. */
  counts: Record<string, number>;
  truncated: boolean;
  candidate_truncated: boolean;
  counts_filtered_by_search: boolean;
  generated_at: string;
}

/** Asked with a "?" also when no filter is set. */
export const getFulfilmentDesk = (filters: FulfilmentFilters) =>
  get<FulfilmentDesk>(withQuery('/operations/fulfilment-desk?', filters), live);

/** The jobs that the service runs in the background to keep orders moving. */
export interface WorkerHealth {
  /** Whether any run is recorded at all. */
  recorded: boolean;
  jobs: {
    job: string;
    critical: boolean;
    consecutive_failures: number;
    silent_minutes: number;
    error?: string | null;
  }[];
  /** Critical jobs that never ran. */
  missing_critical: string[];
}

export const getWorkerHealth = () => get<WorkerHealth>('/operations/fulfilment-desk/health', live);

/** Whether the signed-in worker takes orders, and how many there are room for. */
export interface FulfilmentAvailability {
  available: boolean;
  activeOrders?: number;
  maxActiveOrders?: number;
}

export const getAvailability = () =>
  get<FulfilmentAvailability>('/operations/fulfilment-desk/availability', live);

export const setAvailability = (available: boolean) =>
  put('/operations/fulfilment-desk/availability', { available });

export const getFulfilmentWorkspace = (orderId: string) =>
  get(path`/operations/orders/${orderId}/fulfilment`, live);

/** Makes the worker the order's Fulfilment Officer. */
export const claimOrder = (orderId: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/claim`, {});

export interface FulfilmentOfficer {
  operator_id: string;
  name: string;
  taking_orders: boolean;
}

/** The officers whom the order can go to. */
export const listOfficers = (orderId: string) =>
  get<FulfilmentOfficer[]>(path`/operations/orders/${orderId}/fulfilment/officers`, live);

export const reassignOrder = (
  orderId: string,
  reassignment: { toOperatorId?: string; reason?: string } = {},
) => post(path`/operations/orders/${orderId}/fulfilment/reassign`, reassignment);

export interface ShiftHandover {
  toOperatorId?: string;
  unresolvedIssues?: string;
  contactsAttempted?: string;
  decisions?: string;
  deadlines?: string;
  nextAction?: string;
}

export const shiftHandover = (orderId: string, handover: ShiftHandover = {}) =>
  post(path`/operations/orders/${orderId}/fulfilment/shift-handover`, handover);

export const acknowledgeHandover = (orderId: string, handoverId: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/shift-handover/${handoverId}/acknowledge`, {});

export const addNote = (orderId: string, text: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/notes`, { body: text });

export const deferPickup = (
  orderId: string,
  groupId: string,
  deferral: { reason?: string; nextAction?: string; minutes?: number } = {},
) => post(path`/operations/orders/${orderId}/fulfilment/parcels/${groupId}/defer-pickup`, deferral);

/** Releases the parcel's delivery partner and looks for another one. */
export const redispatchNow = (orderId: string, groupId: string, note: string) =>
  post(path`/operations/orders/${orderId}/fulfilment/parcels/${groupId}/redispatch`, {
    reasonCode: 'RIDER_UNRESPONSIVE',
    note,
  });

/** How many orders one officer of a city may have at a time. */
export interface FulfilmentCapacity {
  cityId: string;
  cityName: string;
  maxActiveOrders: number;
  canEdit: boolean;
}

export const getFulfilmentCapacity = (cityId?: string) =>
  get<FulfilmentCapacity>(withQuery('/operations/fulfilment-desk/capacity', { cityId }), live);

export const setFulfilmentCapacity = (capacity: {
  cityId: string;
  maxActiveOrders: number;
  reason: string;
}) =>
  put<Pick<FulfilmentCapacity, 'cityName' | 'maxActiveOrders'>>(
    '/operations/fulfilment-desk/capacity',
    capacity,
  );
