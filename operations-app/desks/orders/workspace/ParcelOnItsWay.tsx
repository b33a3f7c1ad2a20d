import { Badge, Row, Stack, ThemedText } from '@vemora/ui';
import type { Parcel } from '../../../api/orders/orderWorkspace';
import { ModuleActions } from '../../../desk-kit/ModuleActions';
import { since } from '../../../desk-kit/words';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useOutcomePlace } from '../../../desk-kit/write/useWrite';
import { locationLabel } from '../shared/orderWords';
import { ReleaseRiderAction } from '../shared/ReleaseRiderAction';

interface Props {
  of: Parcel;
  /** When the service made its answer. */
  now: number;
}

/** Where one parcel is, and who carries it. */
export function ParcelOnItsWay({ of: parcel, now }: Props) {
  const release = useOutcomePlace();
  const { fulfillment_group_id: groupId, state, rider } = parcel;
  return (
    <Stack gap={2}>
      <ThemedText variant="bodySmall" tone="muted">
        {`Parcel ${state} for ${since(parcel.state_entered_at, now)}`}
      </ThemedText>
      {rider ? (
        <Row wrap gap={2}>
          <ThemedText>{`Rider: ${rider.name || rider.id}`}</ThemedText>
          <Badge tone={rider.location_state === 'CURRENT' ? 'healthy' : 'alert'}>
            {locationLabel(rider.location_state) +
              (rider.location_updated_at ? ` · ${since(rider.location_updated_at, now)} ago` : '')}
          </Badge>
        </Row>
      ) : (
        <ThemedText variant="bodySmall" tone="muted">
          No delivery partner assigned.
        </ThemedText>
      )}
      {rider && state === 'RIDER_ASSIGNED' && (
        <ModuleActions module="DISPATCH">
          <ReleaseRiderAction
            // Afresh for each partner: an open dialog must never come to speak of another one.
            key={`${groupId} ${rider.id}`}
            groupId={groupId}
            riderName={rider.name}
            tellAt={release}
          />
        </ModuleActions>
      )}
      <Outcome of={release} />
    </Stack>
  );
}
