import { get, getNow, getOrNothing, path, post, put, type StillSo, withQuery } from '../request';
import type { OperationsModule, WorkerTitle } from '../vocabulary';
import type { WorkforceProfile } from '../workforceProfile';

/** The signed-in worker's own access record. */
export const getWorkforceMe = () => get<WorkforceProfile>('/operations/workforce/me');

export const getWorkforceMeNow = () => getNow<WorkforceProfile>('/operations/workforce/me');

export type WorkerStatus = 'ACTIVE' | 'SUSPENDED' | 'REMOVED';
export type WorkerStatusAction = 'suspend' | 'reactivate' | 'remove';
export type PlacementLevel = 'PLATFORM' | 'COUNTRY' | 'CITY' | 'WARD';

/** What lists of workers say of each. */
export interface WorkerSummary {
  operatorId: string;
  name: string;
  title?: WorkerTitle | null;
  status: WorkerStatus;
  scopeLevel: PlacementLevel;
  cityName?: string | null;
  countryName?: string | null;
  modules: OperationsModule[];
}

/** At most 500 of them. */
export const listWorkers = (status?: string) =>
  get<WorkerSummary[]>(withQuery('/operations/workforce/workers', { status }));

/** A further city or ward that a worker covers. */
export interface WorkerAreaGrant {
  grant_id: string;
  country_id?: string | null;
  city_id?: string | null;
  ward_id?: string | null;
  ward_name?: string | null;
  reason: string;
}

export interface WorkforceEvent {
  event_id: string;
  action: string;
  actor_label?: string | null;
  actor_operator_id?: string | null;
  created_at: string;
  reason?: string | null;
}

interface Colleague {
  name: string;
  title?: WorkerTitle | null;
}

export interface WorkerRecord extends WorkerSummary {
  /** Why the account has its status. */
  statusReason?: string | null;
  countryId?: string | null;
  cityId?: string | null;
  wardId?: string | null;
  wardName?: string | null;
  /** Null: no platform account is linked. */
  account?: { phone?: string | null; email?: string | null } | null;
  reportsToOperatorId?: string | null;
  reportsTo?: Colleague | null;
  team?: Colleague[];
  /** A warning about the record. */
  reconciliationNote?: string | null;
  areas?: WorkerAreaGrant[];
  history: WorkforceEvent[];
  version: number;
  /** Whether the signed-in worker may change this one. */
  canAdminister: boolean;
}

export const getWorker = (operatorId: string) =>
  get<WorkerRecord>(path`/operations/workforce/workers/${operatorId}`);

/** A worker's job and where it is done: only the id of its own level is given. */
export interface WorkerPost {
  title: WorkerTitle;
  /** Left out for a ward post. */
  scopeLevel?: Exclude<PlacementLevel, 'WARD'>;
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
) => post(path`/operations/workforce/workers/${operatorId}/position`, change, 'versioned');

export interface WorkerModulesChange {
  grant: OperationsModule[];
  revoke: OperationsModule[];
  reason: string;
  expectedVersion: number;
}

export const changeWorkerModules = (operatorId: string, change: WorkerModulesChange) =>
  post(path`/operations/workforce/workers/${operatorId}/modules`, change, 'versioned');

/** Grants areas, or takes back earlier grants by their ids. */
export type WorkerAreasChange = (
  | { grant: ({ wardId: string } | { cityId: string })[] }
  | { revoke: string[] }
) & { reason: string; expectedVersion: number };

export const changeWorkerAreas = (operatorId: string, change: WorkerAreasChange) =>
  post(
    path`/operations/workforce/workers/${operatorId}/areas`,
    change,
    // Each grant stands for itself.
    'grant' in change ? 'told first' : 'versioned',
  );

export const setWorkerStatus = (
  operatorId: string,
  action: WorkerStatusAction,
  reason: string,
  expectedVersion: number,
) =>
  post<{ status: WorkerStatus }>(
    path`/operations/workforce/workers/${operatorId}/${action}`,
    {
      reason,
      expectedVersion,
    },
    'versioned',
  );

/** An account that could become a worker's. */
export interface WorkerAccountMatch {
  accountId: string;
  displayName: string;
  phone?: string | null;
  phoneVerified: boolean;
  emailVerified: boolean;
  /** Null: it has never been a worker's. */
  membership?: { status: WorkerStatus } | null;
}

/** Finds the account that belongs to a phone number or, without one, to an e-mail address; null: there is none. */
export const lookupWorkerAccount = ({ phone, email = '' }: { phone?: string; email?: string }) =>
  getOrNothing<WorkerAccountMatch>(
    phone
      ? path`/operations/workforce/accounts/lookup?phone=${phone}`
      : path`/operations/workforce/accounts/lookup?email=${email}`,
  );

/** Where the signed-in worker may place others. */
export interface PlacementGeography {
  countries: { country_id: string; name: string }[];
  cities: { city_id: string; name: string }[];
  wards: { ward_id: string; name: string; city_id: string }[];
}

export const getWorkerPlacementGeography = () =>
  get<PlacementGeography>('/operations/workforce/placement-options?geography=true');

export const listWorkforceHistory = () => get<WorkforceEvent[]>('/operations/workforce/history');

/** Somebody's request to join the staff. */
export interface WorkerApplication {
  applicationId: string;
  applicantName: string;
  /** "SUBMITTED" and "UNDER_REVIEW" await a decision, any other waits for the applicant. */
  status: string;
  version: number;
  submittedAt: string;
}

/** At most 200 of them. */
export const listWorkerApplications = () =>
  get<WorkerApplication[]>('/operations/workforce/applications');

export interface WorkerPlacement {
  title: WorkerTitle;
  scopeLevel: PlacementLevel;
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
  post(
    path`/operations/workforce/applications/${applicationId}/${decision}`,
    {
      reason,
      ...placement,
      reviewedVersion,
    },
    'versioned',
  );

/** The modules that each title comes with. */
export interface TitleBundleList {
  titles: { title: WorkerTitle; modules: OperationsModule[] }[];
  canEdit: boolean;
}

export const getTitleBundles = () => get<TitleBundleList>('/operations/workforce/title-bundles');

export const setTitleBundle = (
  title: WorkerTitle,
  bundle: { modules: OperationsModule[]; reason: string },
  still: StillSo,
) => put(path`/operations/workforce/title-bundles/${title}`, bundle, still);
