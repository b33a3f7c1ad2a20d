import { Button, Grid, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { createSplitPlan, type SplitPlan } from '../../../api/logistics/logistics';
import { amount, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { splitPlan } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { newLeg, quantityOf, type SplitVehicle } from './splitRules';

const NEW_VEHICLE: SplitVehicle = { agentId: '', vehicleId: '', qty: {} };
const FEWEST = 2;

interface Props {
  groupId: string;
  items: SplitPlan['items'];
}

/** Divides a parcel among two or more vehicles. */
export function SplitForm({ groupId, items }: Props) {
  const form = useForm(
    { reason: '', vehicles: [NEW_VEHICLE, NEW_VEHICLE] },
    { of: groupId, kinds: { reason: needed() }, once: true },
  );
  const vehicles = form.rows('vehicles');
  const split = useLogisticsWrite({
    form,
    restsOn: asSeen(splitPlan(groupId), (plan) => ({ legs: plan.legs, items: plan.items })),
    send: () =>
      createSplitPlan(groupId, {
        reason: form.values.reason,
        legs: form.values.vehicles.map((vehicle) => newLeg(vehicle, items)),
      }),
    done: 'Split plan created. Delivery Partners and the customer were notified.',
  });
  return (
    <SendForm
      of={split}
      label="Create split plan"
      byButtonOnly
      // A slip in one of them would send its vehicle without the item.
      ready={form.values.vehicles.every(({ qty }) =>
        Object.values(qty).every((text) => quantityOf(text) !== undefined),
      )}
    >
      <ThemedText>
        Not split. Assign each item to a vehicle. No extra charge is possible and the paid order is
        not changed.
      </ThemedText>
      {vehicles.map(({ key, values: { qty }, field, set }, index) => (
        <Stack key={key} gap={2}>
          <ThemedText variant="subheading">{`Vehicle ${index + 1}`}</ThemedText>
          <Grid minColumnWidth={180} gap={2}>
            <TextInput label="Rider/agent ID" {...field('agentId')} />
            <TextInput label="Vehicle ID" {...field('vehicleId')} />
            {items.map(({ order_line_item_id: id, name, quantity }) => (
              <TextInput
                key={id}
                label={`${name} (of ${quantity})`}
                keyboardType="number-pad"
                value={qty[id] ?? ''}
                onChangeText={(text) => set({ qty: { ...qty, [id]: text } })}
                error={quantityOf(qty[id]) === undefined ? amount.says : null}
              />
            ))}
          </Grid>
        </Stack>
      ))}
      <TextInput label="Why split (required)" {...form.field('reason')} />
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" onPress={() => form.add('vehicles', NEW_VEHICLE)}>
          Add vehicle
        </Button>
        {vehicles.length > FEWEST && (
          <Button variant="secondary" size="sm" onPress={() => vehicles.at(-1)?.remove()}>
            Remove last vehicle
          </Button>
        )}
      </Row>
    </SendForm>
  );
}
