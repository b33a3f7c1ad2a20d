import { ChoiceButtons, InlineAlert, LoadingSkeleton, Screen, Stack } from '@vemora/ui';
import type { IdentityOwner } from '../../api/identity/identityReview';
import { ListOrRecord } from '../../desk-kit/layout/ListOrRecord';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useLast } from '../../desk-kit/read/useLast';
import { canUsePartnerModule, useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { IdentityQueue } from './IdentityQueue';
import { IdentityReview } from './IdentityReview';
import { IDENTITY_OWNERS } from './identityWords';

const TITLE = 'Identity review';

/** The identity photos of delivery partners and PUDO partners, and the decision on each. */
export function RiderIdentity() {
  const { params, change } = usePlace('RiderIdentity');
  const { me, meNow, state, query } = useWorkspaceAccess();
  // A profile that can't be read for a moment must not take away what somebody typed.
  const profile = useLast(me ?? (state === 'refused' ? null : undefined));
  const allowed = IDENTITY_OWNERS.filter(({ module }) => canUsePartnerModule(profile, module));
  const shown = allowed.find(({ value }) => value === params.who) ?? allowed[0];
  if (!shown) {
    return (
      <Screen title={TITLE}>
        {state === 'reading' ? (
          <LoadingSkeleton />
        ) : (
          <InlineAlert
            tone="alert"
            action={{
              label: 'Try again',
              loading: query.isFetching,
              onPress: () => void query.refetch(),
            }}
          >
            Could not open identity review.
          </InlineAlert>
        )}
      </Screen>
    );
  }
  const who: IdentityOwner = shown.value;
  const { checkId } = params;
  return (
    <ActionsHeld value={!meNow}>
      <Screen title={TITLE} subtitle={shown.about}>
        <ListOrRecord
          key={who}
          opened={checkId}
          list={
            <Stack>
              <ChoiceButtons
                label="Whose identity"
                options={allowed}
                value={who}
                onValueChange={(next) =>
                  next !== who &&
                  change({ who: next, status: undefined, q: undefined, checkId: undefined })
                }
              />
              <IdentityQueue who={who} shown={!checkId} />
            </Stack>
          }
        >
          {checkId && (
            <IdentityReview
              key={checkId}
              who={who}
              checkId={checkId}
              onBack={() => change({ checkId: undefined })}
            />
          )}
        </ListOrRecord>
      </Screen>
    </ActionsHeld>
  );
}
