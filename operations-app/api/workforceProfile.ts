import type { OperationsModule, WorkerTitle } from './vocabulary';

/** The description of a worker's job. */
export interface RoleDescription {
  title: string;
  reportsTo: string;
  worksWith?: string;
  purpose: string;
  responsibilities: { heading: string; items: string[] }[];
  boundaries: { area: string; rule: string }[];
  expectations: string[];
  competencies: string[];
}

export interface WorkScope {
  level: 'PLATFORM' | 'COUNTRY' | 'CITY';
  countryId?: string;
  countryName?: string;
  cityId?: string;
  cityName?: string;
  /** The post covers only some wards of the city. */
  wardOnly?: boolean;
  wards?: { id?: string; name: string }[];
}

/** The city whose delivery prices a worker keeps. */
export interface AssignedCity {
  cityId: string;
  cityName: string;
  /** The worker is its City Manager: changes are in force at once, and others wait for this worker. */
  canApprove?: boolean;
  canManageRates?: boolean;
}

/** What a worker may do and where. It grants something only while its status is "ACTIVE". */
export interface WorkforceProfile {
  operatorId: string;
  status: string;
  name?: string;
  title?: WorkerTitle | null;
  admin?: boolean;
  /** No work area: every module stays closed. */
  scope?: WorkScope | null;
  modules?: OperationsModule[];
  /** Route name to false hides that screen; the customer accounts need an explicit true. */
  screens?: Record<string, boolean>;
  recruitment?: {
    permissions?: string[];
    assigned?: boolean;
    canManageAccess?: boolean;
  } | null;
  /** Rights that count by being there. */
  treasury?: unknown;
  payroll?: unknown;
  cityPricing?: AssignedCity | null;
  /** A notice about the worker's access. */
  reconciliationNote?: string | null;
  role?: RoleDescription | null;
  canAdministerWorkers?: boolean;
  canApproveCityManagers?: boolean;
  titleDefaultModules?: Partial<Record<WorkerTitle, OperationsModule[]>>;
}
