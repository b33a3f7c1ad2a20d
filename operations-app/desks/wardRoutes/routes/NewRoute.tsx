import { Button, Card, Grid, Row, Section, Select, TextInput } from '@vemora/ui';
import { createWardRoute } from '../../../api/wardRoutes/wardRoutes';
import { atLeast, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { type RouteTabProps, useRouteWrite } from '../useRouteWrite';
import { wardName, wardsToAdd } from './wardList';

/** Adds a route through a city. */
export function NewRoute({ data, reason }: RouteTabProps) {
  const form = useForm(
    { cityId: '', wardIds: [] as string[], name: '' },
    // The next route is mostly in the same city.
    { kinds: { cityId: needed(), name: atLeast(2) }, once: true, stays: ['cityId'] },
  );
  const { cityId, wardIds } = form.values;
  const add = useRouteWrite({
    form,
    send: () =>
      createWardRoute({ cityId, name: form.toSend('name'), wardIds, reason: reason.trimmed }),
    done: data.canApprove ? 'Route added.' : 'Route sent for approval.',
  });
  return (
    <Card>
      <Section
        title="Add an intracity route"
        description="Add the wards in the order the vehicle passes them. A route serves any two of its wards, in both directions."
      >
        <SendForm
          of={add}
          label="Add route"
          testID="ward-route-add"
          ready={wardIds.length > 0 && reason.enough}
        >
          <Grid minColumnWidth={240} maxColumns={2} gap={3}>
            <Select
              label="City"
              options={data.cities.map((city) => ({ value: city.cityId, label: city.name }))}
              value={cityId}
              onValueChange={(next) => next !== cityId && form.set({ cityId: next, wardIds: [] })}
            />
            <Select
              label="Add an area"
              searchable
              options={cityId ? wardsToAdd(data, cityId, wardIds) : []}
              emptyText={cityId ? undefined : 'Choose a city first.'}
              onValueChange={(wardId) => form.set({ wardIds: [...wardIds, wardId] })}
            />
          </Grid>
          {wardIds.length > 0 && (
            <Row wrap gap={2}>
              {wardIds.map((wardId, place) => (
                <Button
                  key={wardId}
                  variant="secondary"
                  size="sm"
                  onPress={() => form.set({ wardIds: wardIds.filter((one) => one !== wardId) })}
                >
                  {`${place + 1}. ${wardName(data, wardId)} (remove)`}
                </Button>
              ))}
            </Row>
          )}
          <TextInput
            id="ward-route-name"
            label="Route name (for example Ntinda - Kisasi - Kyanja)"
            {...form.field('name')}
          />
        </SendForm>
      </Section>
    </Card>
  );
}
