import type { OperationsModule } from '../../api/vocabulary';
import { useLast } from '../../desk-kit/read/useLast';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';

/** What the signed-in worker may see and do of other workers' affiliates. */
export function useAffiliateRights() {
  const { me, state } = useWorkspaceAccess();
  // While access can't be read again, nobody loses the form in which they are typing.
  const known = useLast(me);
  const worker = state === 'refused' ? undefined : known;
  const holds = (module: OperationsModule): boolean =>
    worker?.admin === true || worker?.modules?.includes(module) === true;
  const mayTransfer = holds('WORKERS');
  const finance = holds('FINANCE');
  return { admin: mayTransfer || finance, mayTransfer, finance, reading: state === 'reading' };
}
