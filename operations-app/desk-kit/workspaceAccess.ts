import { queryOptions, useQuery } from '@tanstack/react-query';
import type { OperationsModule } from '../api/vocabulary';
import { getWorkforceMe } from '../api/workforce';
import type { WorkforceProfile } from '../api/workforceProfile';
import { useAuth } from '../core/AuthProvider';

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
export const usableProfile = (
  profile: WorkforceProfile | null | undefined,
  operatorId: string | undefined,
): WorkforceProfile | undefined =>
  profile && profile.operatorId === operatorId && profile.status === 'ACTIVE' ? profile : undefined;

export function useWorkspaceAccess() {
  const { session } = useAuth();
  const operatorId = session?.operatorId;
  const query = useQuery({
    ...workforceMe(operatorId),
    enabled: session?.actorType === 'OPERATOR',
  });
  const me = query.isError ? undefined : usableProfile(query.data, operatorId);
  return { query, me };
}

/**
 * What the signed-in worker may act on now. Nothing while that can't be told, so that no action is
 * offered which the worker may have lost.
 */
export function useWorkerModules(): ReadonlySet<OperationsModule> {
  const { query, me } = useWorkspaceAccess();
  return new Set(query.fetchStatus === 'paused' ? [] : me?.modules);
}

/** Whether a worker may work an area. An administrator needs no work area of their own. */
export const canUsePartnerModule = (
  profile: WorkforceProfile | null | undefined,
  module: OperationsModule,
): boolean =>
  profile?.status === 'ACTIVE' &&
  (profile.admin === true ||
    (Boolean(profile.scope) && profile.modules?.includes(module) === true));
