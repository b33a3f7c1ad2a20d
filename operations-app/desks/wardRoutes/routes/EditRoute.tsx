import { Button, Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { setWardRouteWards, type WardRoute } from '../../../api/wardRoutes/wardRoutes';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useDraft } from '../useDraft';
import type { RouteTabProps } from '../useRouteWrite';
import { inRoute, textsOf, type useRouteActions } from './useRouteActions';
import { movedUp, wardName, wardsToAdd } from './wardList';

interface Props extends Pick<RouteTabProps, 'data' | 'reason'> {
  route: WardRoute;
  work: ReturnType<typeof useRouteActions>;
  onClose: () => void;
}

/** Changes a route's name and its wards, beginning with what is stored. */
export function EditRoute({ route, data, reason, work, onClose }: Props) {
  const { routeId, cityId, status, wards } = route;
  const { value, seen, change } = useDraft(routeId, textsOf(route));
  const { name, wardIds } = value;
  // A change of a route that still waits for approval needs none of its own.
  const isPending = status === 'PENDING';
  const save = async () => {
    const saved = await work.run({
      send: () =>
        setWardRouteWards(routeId, { name: name.trim(), wardIds, reason: reason.trimmed }),
      done: data.canApprove || isPending ? 'Route changed.' : 'Change sent for approval.',
      restsOn: {
        seen: [seen, isPending],
        see: inRoute(routeId, (now) => [textsOf(now), now.status === 'PENDING']),
        changed: 'This route changed meanwhile. Cancel and edit it again.',
      },
    });
    if (saved) onClose();
  };
  return (
    <SendForm
      of={{ busy: work.busy }}
      label="Save route"
      testID={`ward-route-save-${routeId}`}
      ready={reason.enough && wardIds.length > 0 && isLongEnough(name, 2)}
      onSend={save}
      beside={
        <Button variant="secondary" onPress={onClose}>
          Cancel
        </Button>
      }
    >
      <TextInput label="Route name" value={name} onChangeText={(text) => change({ name: text })} />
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
              onPress={() => change({ wardIds: movedUp(wardIds, place) })}
            >
              Move up
            </Button>
            <Button
              variant="secondary"
              size="sm"
              onPress={() => change({ wardIds: wardIds.filter((one) => one !== wardId) })}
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
        onValueChange={(wardId) => change({ wardIds: [...wardIds, wardId] })}
      />
    </SendForm>
  );
}

const styles = StyleSheet.create({ ward: { flex: 1, minWidth: 0 } });
