import { get, path } from '../request';

export const getDashboard = () => get('/operations/dashboard');

export interface DashboardCard {
  key: string;
  label: string;
  unit?: string;
  value: number;
  definition: string;
}

export interface DashboardSummary {
  /** The area counted, in words. */
  scope: string;
  exceptions: DashboardCard[];
  pipeline: DashboardCard[];
  generated_at: string;
}

export const getDashboardSummary = () => get<DashboardSummary>('/operations/dashboard/summary');

export type AreaLevel = 'GLOBAL' | 'COUNTRY' | 'CITY';

export interface AreaExceptionCounts {
  level: AreaLevel;
  name?: string;
  childCount?: number;
  metrics: {
    disputedOrderCount: number;
    heldForInvestigationCount: number;
    openRefundRequestCount: number;
    openSupportEscalationCount: number;
  };
}

/** @param id Of the country or city. */
export const getHierarchicalDashboard = (level: AreaLevel, id?: string) => {
  const area = path`/operations/dashboard/hierarchical/${level.toLowerCase()}`;
  return get<AreaExceptionCounts>(id ? area + path`/${id}` : area);
};
