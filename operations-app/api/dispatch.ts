import { get, live, path, put } from './request';

export type DispatchTab = 'UNASSIGNED' | 'ASSIGNED' | 'PICKUP' | 'DELIVERY';

export const getDispatchBoard = (tab: DispatchTab) =>
  get(path`/operations/dispatch/board?tab=${tab}`, live);

export const getDispatchRiders = () => get('/operations/dispatch/riders', live);

export const getDispatchExceptions = () => get('/operations/dispatch/exceptions', live);

export const getSecondPickupRule = () => get('/operations/dispatch/second-pickup-rule', live);

export interface SecondPickupRuleChange {
  firstPickupRadiusM: number;
  routeCorridorM: number;
  reason: string;
}

export const saveSecondPickupRule = (rule: SecondPickupRuleChange) =>
  put('/operations/dispatch/second-pickup-rule', rule);

export const getRiderReleases = (days = 30) => get(path`/operations/rider-releases?days=${days}`);
