import { queryOptions, useQuery } from '@tanstack/react-query';
import type { OperationsModule } from '../api/vocabulary';
import { getWorkforceMe } from '../api/workers/workforce';
import type { WorkforceProfile, WorkScope } from '../api/workforceProfile';
import { useAuth } from '../core/AuthProvider';
import { useLast } from './read/useLast';

declare global {
  interface ReadFamilies {
    'workforce-me': true;
  }
}

const MINUTE = 60_000;

/** The signed-in worker's access record. Refresh the family "workforce-me" when access changes. */
export const workforceMe = (operatorId: string | undefined) =>
  queryOptions({
    queryKey: ['workforce-me', operatorId],
    queryFn: getWorkforceMe,
    refetchInterval: MINUTE,
    staleTime: MINUTE,
  });

/** A profile grants something only to the worker it belongs to, and only while it is active. */
const usableProfile = (
  profile: WorkforceProfile | undefined,
  operatorId: string | undefined,
): WorkforceProfile | undefined =>
  profile && profile.operatorId === operatorId && profile.status === 'ACTIVE' ? profile : undefined;

/**
 * "reading" until the first answer; "failed" also while that waits for a connection; "refused" when the
 * worker's access is not in force.
 */
type AccessState = 'reading' | 'failed' | 'refused' | 'granted';

/** The one place that decides whether the signed-in worker's profile may be used. */
export function useWorkspaceAccess() {
  const { session } = useAuth();
  const operatorId = session?.operatorId;
  const query = useQuery({
    ...workforceMe(operatorId),
    enabled: session?.actorType === 'OPERATOR',
  });
  const { data, isError, fetchStatus } = query;
  const waits = fetchStatus === 'paused';
  /** The usable profile, for what is shown. Nothing where there is none, or its last read failed. */
  const me = isError ? undefined : usableProfile(data, operatorId);
  /** The same, but nothing while it can't be read again, for actions that the worker may have lost. */
  const meNow = waits ? undefined : me;
  return { query, state: stateOf(), me, meNow };

  function stateOf(): AccessState {
    if (me) return 'granted';
    if (isError || (!data && waits)) return 'failed';
    return data ? 'refused' : 'reading';
  }
}

/** The modules of the signed-in worker, by which desks offer actions; none while they can't be told. */
export const useWorkerModules = (): ReadonlySet<OperationsModule> =>
  new Set(useWorkspaceAccess().meNow?.modules);

/**
 * Whether a panel in which somebody may be typing shows to the worker. While the modules can't be told it
 * stays as it was.
 */
export function useModulePanel(module: OperationsModule): boolean {
  const modules = useWorkerModules();
  return useLast(modules.size ? modules.has(module) : undefined) ?? false;
}

/**
 * Whether a desk opens, for desks that leave it to the service while the modules of the worker can't be
 * told. Actions ask the set itself.
 */
export const mayOpenDesk = (
  modules: ReadonlySet<OperationsModule>,
  module: OperationsModule,
): boolean => modules.size === 0 || modules.has(module);

/** Whether a worker holds one of the modules for a work area. Being an administrator doesn't count. */
export const holdsModule = (
  profile: WorkforceProfile | null | undefined,
  ...modules: readonly OperationsModule[]
): boolean =>
  Boolean(profile?.scope) && modules.some((module) => profile?.modules?.includes(module));

/** The same for one module, and an administrator counts as holding it, even without a work area. */
export const canUsePartnerModule = (
  profile: WorkforceProfile | null | undefined,
  module: OperationsModule,
): boolean =>
  profile?.status === 'ACTIVE' && (profile.admin === true || holdsModule(profile, module));

/** How far a worker's post reaches. */
export function workLevel(
  profile: WorkforceProfile | null | undefined,
): WorkScope['level'] | 'WARD' | undefined {
  const scope = profile?.scope;
  return scope?.wardOnly ? 'WARD' : scope?.level;
}
