import type { OperationsModule } from '../../api/vocabulary';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';

/**
 * What the signed-in worker may act on now. Nothing while that can't be told, so that no action is
 * offered which the worker may have lost.
 */
export function useWorkerModules(): ReadonlySet<OperationsModule> {
  const { query, me } = useWorkspaceAccess();
  return new Set(query.fetchStatus === 'paused' ? [] : me?.modules);
}
