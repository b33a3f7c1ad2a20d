import { LoadError, Screen } from '@vemora/ui';
import { RoleCard } from '../../desk-kit/cards/RoleCard';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useLast } from '../../desk-kit/read/useLast';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { partnerIn } from './openPartner';
import { allowedKinds } from './registry/partnerKinds';
import { Registry } from './registry/Registry';

/** The marketplace's partners: merchants, delivery partners and PUDOs, as far as the worker looks after them. */
export function Partners() {
  const { params } = usePlace('Partners');
  const { query, state, me, meNow } = useWorkspaceAccess();
  // What was typed outlives a reading of the access that fails.
  const known = useLast(me);
  const kinds = allowedKinds(state === 'refused' ? undefined : known);
  const chosen = params.kind ?? partnerIn(params.partner)?.kind ?? 'merchants';
  const kind = kinds.find(({ value }) => value === chosen) ?? kinds[0];
  return (
    <Screen title={(me && kind?.title) ?? 'Partners'}>
      {state === 'failed' && (
        <LoadError
          compact
          title="Could not check your access. Try again."
          error={query.error}
          onRetry={() => query.refetch()}
          retrying={query.isFetching}
        />
      )}
      <RoleCard />
      <KeptWhileHidden shown={!!me}>
        <ActionsHeld value={!meNow}>
          {kind && <Registry kind={kind} kinds={kinds} screens={known?.screens ?? {}} />}
        </ActionsHeld>
      </KeptWhileHidden>
    </Screen>
  );
}
