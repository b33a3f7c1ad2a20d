import { get, getNow, path, post, put, withQuery } from './request';
import type { OperationsModule, WorkerTitle } from './vocabulary';
import type { WorkforceProfile } from './workforceProfile';

/** The signed-in worker's own access record. */
export const getWorkforceMe = () => get<WorkforceProfile>('/operations/workforce/me');

export const getWorkforceMeNow = () => getNow<WorkforceProfile>('/operations/workforce/me');

export const listWorkers = (status?: string) =>
  get(withQuery('/operations/workforce/workers', { status }));

export const getWorker = (operatorId: string) =>
  get(path`/operations/workforce/workers/${operatorId}`);

/** A worker's job and where it is done: only the id of its own level is given. */
export interface WorkerPost {
  title: WorkerTitle;
  /** Left out for a ward post. */
  scopeLevel?: 'PLATFORM' | 'COUNTRY' | 'CITY';
  countryId?: string;
  cityId?: string;
  wardId?: string;
  reportsToOperatorId?: string;
  reason: string;
}

export const appointWorker = (
  appointment: WorkerPost & { accountId: string; modules: OperationsModule[] },
) => post('/operations/workforce/workers', appointment);

export const changeWorkerPosition = (
  operatorId: string,
  change: WorkerPost & { reportsToOperatorId: string; expectedVersion: number },
) => post(path`/operations/workforce/workers/${operatorId}/position`, change);

export interface WorkerModulesChange {
  grant: OperationsModule[];
  revoke: OperationsModule[];
  reason: string;
  expectedVersion: number;
}

export const changeWorkerModules = (operatorId: string, change: WorkerModulesChange) =>
  post(path`/operations/workforce/workers/${operatorId}/modules`, change);

/** Grants areas, or takes back earlier grants by their ids. */
export type WorkerAreasChange = (
  | { grant: ({ wardId: string } | { cityId: string })[] }
  | { revoke: string[] }
) & { reason: string; expectedVersion: number };

export const changeWorkerAreas = (operatorId: string, change: WorkerAreasChange) =>
  post(path`/operations/workforce/workers/${operatorId}/areas`, change);

export const setWorkerStatus = (
  operatorId: string,
  action: 'suspend' | 'reactivate' | 'remove',
  reason: string,
  expectedVersion: number,
) => post(path`/operations/workforce/workers/${operatorId}/${action}`, { reason, expectedVersion });

/** Finds the account that belongs to a phone number or, without one, to an e-mail address. */
export const lookupWorkerAccount = ({ phone, email = '' }: { phone?: string; email?: string }) =>
  get(
    phone
      ? path`/operations/workforce/accounts/lookup?phone=${phone}`
      : path`/operations/workforce/accounts/lookup?email=${email}`,
  );

export const getWorkerPlacementGeography = () =>
  get('/operations/workforce/placement-options?geography=true');

export const listWorkforceHistory = () => get('/operations/workforce/history');

export const listWorkerApplications = () => get('/operations/workforce/applications');

export interface WorkerPlacement {
  title: WorkerTitle;
  scopeLevel: 'PLATFORM' | 'COUNTRY' | 'CITY' | 'WARD';
  countryId?: string;
  cityId?: string;
  wardId?: string;
}

/** @param placement Only for an approval. */
export const decideWorkerApplication = (
  applicationId: string,
  decision: 'approve' | 'reject',
  reason: string,
  placement: WorkerPlacement | undefined,
  reviewedVersion: number,
) =>
  post(path`/operations/workforce/applications/${applicationId}/${decision}`, {
    reason,
    ...placement,
    reviewedVersion,
  });

/** The modules that each title comes with. */
export interface TitleBundles {
  titles: { title: WorkerTitle; modules: OperationsModule[] }[];
  canEdit: boolean;
}

export const getTitleBundles = () => get<TitleBundles>('/operations/workforce/title-bundles');

export const setTitleBundle = (
  title: WorkerTitle,
  bundle: { modules: OperationsModule[]; reason: string },
) => put(path`/operations/workforce/title-bundles/${title}`, bundle);
