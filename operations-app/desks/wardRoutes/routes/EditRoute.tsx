import { Button, InlineAlert, Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { setWardRouteWards, type WardRoute } from '../../../api/wardRoutes/wardRoutes';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wardRoutes } from '../shared/wardRoutesRead';
import { type RouteTabProps, useRouteWrite } from '../useRouteWrite';
import { inRoute, type ReasonAtPress, textsOf } from './useRouteActions';
import { movedUp, requestedWards, wardName, wardsToAdd } from './wardList';

interface Props extends Pick<RouteTabProps, 'data'> {
  route: WardRoute;
  reason: ReasonAtPress;
  /** Something else of the route is being changed. */
  held: boolean;
  onClose: () => void;
}

/** Changes a route's name and its wards, beginning with their change that waits for approval, if any. */
export function EditRoute({ route, data, reason, held, onClose }: Props) {
  const { routeId, cityId, status, wards } = route;
  // Who approves changes the route itself, and decides on the request apart.
  const requested = data.canApprove ? null : route.requestedEdit;
  const requestedIds = requested ? requestedWards(data, route) : [];
  const { name, wardIds: storedIds } = textsOf(route);
  const form = useForm(
    requested && requestedIds.length > 0
      ? { name: requested.name, wardIds: requestedIds }
      : { name, wardIds: storedIds },
    { of: routeId, kinds: { name: atLeast(2) } },
  );
  const { wardIds } = form.values;
  // A change of a route that still waits for approval needs none of its own.
  const isPending = status === 'PENDING';
  const save = useRouteWrite({
    form,
    done: data.canApprove || isPending ? 'Route changed.' : 'Change sent for approval.',
    restsOn: asSeen(
      wardRoutes,
      inRoute(routeId, (now) => ({ ...textsOf(now), waits: now.status === 'PENDING' })),
    ),
    send: (text: string, { still }) =>
      setWardRouteWards(routeId, { name: form.toSend('name'), wardIds, reason: text }, still),
  });
  const send = async () => {
    if (await save.run(reason.text())) onClose();
  };
  return (
    <SendForm
      of={save}
      label="Save route"
      testID={`ward-route-save-${routeId}`}
      ready={reason.enough && wardIds.length > 0 && !held}
      onSend={send}
      beside={
        <>
          <Button variant="secondary" onPress={onClose}>
            Cancel
          </Button>
          {!reason.enough && <Note>Write the reason at the top first.</Note>}
        </>
      }
    >
      {requested && requestedIds.length === 0 && (
        <InlineAlert tone="warning">
          The wards of the change that waits for approval can't be identified here. This begins with
          the route as it is, and saving it replaces that change.
        </InlineAlert>
      )}
      <TextInput label="Route name" {...form.field('name')} />
      <Stack gap={1}>
        {wardIds.map((wardId, place) => (
          <Row key={wardId} gap={2}>
            <ThemedText style={styles.ward}>
              {`${place + 1}. ${wardName(data, wardId, wards)}`}
            </ThemedText>
            <Button
              variant="secondary"
              size="sm"
              disabled={place === 0}
              onPress={() => form.set({ wardIds: movedUp(wardIds, place) })}
            >
              Move up
            </Button>
            <Button
              variant="secondary"
              size="sm"
              onPress={() => form.set({ wardIds: wardIds.filter((one) => one !== wardId) })}
            >
              Remove
            </Button>
          </Row>
        ))}
      </Stack>
      <Select
        label="Add an area"
        searchable
        options={wardsToAdd(data, cityId, wardIds)}
        onValueChange={(wardId) => form.set({ wardIds: [...wardIds, wardId] })}
      />
    </SendForm>
  );
}

const styles = StyleSheet.create({ ward: { flex: 1, minWidth: 0 } });
