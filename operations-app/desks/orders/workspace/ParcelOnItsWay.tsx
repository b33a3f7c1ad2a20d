import { Badge, Row, Stack, ThemedText } from '@vemora/ui';
import type { Parcel } from '../../../api/orderWorkspace';
import { since } from '../../../desk-kit/words';
import { locationLabel } from '../orderWords';
import { ReleaseRiderAction } from './ReleaseRiderAction';

interface Props {
  of: Parcel;
  /** When the service made its answer. */
  now: number;
  mayRelease: boolean;
}

/** Where one parcel is, and who carries it. */
export function ParcelOnItsWay({ of: parcel, now, mayRelease }: Props) {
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
      {rider && state === 'RIDER_ASSIGNED' && mayRelease && (
        // Afresh for each partner: a dialog that is open must never come to speak of another one.
        <ReleaseRiderAction
          key={`${groupId} ${rider.id}`}
          groupId={groupId}
          riderName={rider.name}
        />
      )}
    </Stack>
  );
}
