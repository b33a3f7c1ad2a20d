import { Button, Card, Row, Section, TextInput, ThemedText } from '@vemora/ui';
import { type ItemClass, saveItemClass } from '../../../api/intercity/itemClasses';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { itemClasses } from '../queries';
import type { Right } from '../useIntercityRight';

interface Props {
  /** Absent on the card that adds one. */
  of?: ItemClass;
  vehicleClasses: readonly string[];
  right: Right;
}

const STORED = { name: 'Class', button: 'Save class' };
const NEW = {
  name: 'New class (for example Fragile, Perishable, Liquid)',
  button: 'Add class',
};

/** A class of goods with the vehicles that may carry it. */
export function ItemClassCard({ of: stored, vehicleClasses, right }: Props) {
  const words = stored ? STORED : NEW;
  const form = useForm(
    { name: stored?.name ?? '', reason: '' },
    {
      of: stored && { id: stored.classId, name: stored.name },
      kinds: { name: atLeast(2), reason: atLeast(3) },
      once: stored ? ['reason'] : true,
    },
  );
  // A form of its own, so that each vehicle which nobody touched follows newer readings.
  // The next new class is often carried by the same ones, so they stay.
  const vehicles = useForm<Record<string, boolean>>({
    ...Object.fromEntries(vehicleClasses.map((code) => [code, !stored])),
    ...stored?.vehicles,
  });
  const save = useWrite({
    form: sentTogether(form, vehicles),
    restsOn: asSeen(itemClasses, ({ classes }) =>
      classes.find(({ classId }) => classId === stored?.classId),
    ),
    send: (_, { still }) =>
      saveItemClass(
        {
          classId: stored?.classId,
          name: form.toSend('name'),
          active: true,
          vehicles: vehicles.values,
          reason: form.toSend('reason'),
        },
        still,
      ),
    done: 'Saved.',
    failed: 'The class was not saved.',
    refresh: ['item-classes'],
    refreshAlways: true,
  });

  const allowed = (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        Vehicles allowed to carry it between cities
      </ThemedText>
      <Row wrap gap={2}>
        {vehicleClasses.map((code) => {
          const { checked, onToggle } = vehicles.toggle(code);
          return (
            <Button
              key={code}
              size="sm"
              chosen={checked}
              disabled={!right.shown}
              onPress={onToggle}
            >
              {`${vehicleLabel(code, String)}: ${checked ? 'allowed' : 'not allowed'}`}
            </Button>
          );
        })}
      </Row>
    </>
  );
  if (!right.shown) {
    return (
      <Card>
        <Section title={stored?.name}>{allowed}</Section>
      </Card>
    );
  }
  return (
    <Card>
      <Section>
        <SendForm of={save} label={words.button} ready={right.inForce}>
          <TextInput label={words.name} {...form.field('name')} />
          {allowed}
          <TextInput label="Reason (recorded)" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
