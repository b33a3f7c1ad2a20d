import { Badge, Row, Stack, ThemedText } from '@vemora/ui';
import type { Parcel } from '../../../api/orders/orderWorkspace';
import { ModuleActions } from '../../../desk-kit/ModuleActions';
import { since } from '../../../desk-kit/words';
import { locationLabel } from '../shared/orderWords';
import { carrierIn, orderWorkspace } from '../shared/orderWorkspaceRead';
import { ReleaseRiderAction } from '../shared/ReleaseRiderAction';

interface Props {
  of: Parcel;
  orderId: string;
  /** When the service made its answer. */
  now: number;
}

/** Where one parcel is, and who carries it. */
export function ParcelOnItsWay({ of: parcel, orderId, now }: Props) {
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
            groupId={groupId}
            riderName={rider.name}
            read={orderWorkspace(orderId)}
            carrier={(order) => carrierIn(order, groupId)}
          />
        </ModuleActions>
      )}
    </Stack>
  );
}
