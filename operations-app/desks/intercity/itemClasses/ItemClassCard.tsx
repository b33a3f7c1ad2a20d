import { Button, Card, Row, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type ItemClass,
  type ItemClassChange,
  saveItemClass,
} from '../../../api/intercity/itemClasses';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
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
  const form = useForm({ name: stored?.name ?? '', reason: '' });
  // A form of its own, so that each vehicle which nobody touched follows newer readings.
  const vehicles = useForm<Record<string, boolean>>({
    ...Object.fromEntries(vehicleClasses.map((code) => [code, !stored])),
    ...stored?.vehicles,
  });
  const save = useWrite({
    send: (change: ItemClassChange) => saveItemClass(change),
    done: 'Saved.',
    failed: 'The class was not saved.',
    refresh: ['item-classes'],
    refreshAlways: true,
  });
  const send = async () => {
    const { name, reason } = form.values;
    const change = {
      classId: stored?.classId,
      name: name.trim(),
      active: true,
      vehicles: vehicles.values,
      reason: reason.trim(),
    };
    if (!(await save.run(change))) return;
    if (!stored) {
      // The next new class is often carried by the same vehicles, so those stay.
      form.reset();
      return;
    }
    form.saved('name');
    form.set({ reason: '' });
    vehicles.saved();
  };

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
        <SendForm
          of={save}
          label={words.button}
          ready={
            right.inForce &&
            isLongEnough(form.values.name, 2) &&
            isLongEnough(form.values.reason, 3)
          }
          onSend={send}
        >
          <TextInput label={words.name} {...form.field('name')} />
          {allowed}
          <TextInput label="Reason (recorded)" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
