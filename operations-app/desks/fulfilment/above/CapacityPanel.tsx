import { useQuery } from '@tanstack/react-query';
import { Card, Row, Section, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { setFulfilmentCapacity } from '../../../api/fulfilment/fulfilment';
import { atLeast, count, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { capacity } from '../queries';

/** How many orders an officer of the city may have at a time, for those who may change it. */
export function CapacityPanel() {
  const read = useQuery(capacity);
  const form = useForm(
    { maximum: '', reason: '' },
    { of: read.data?.cityId, kinds: { maximum: needed(count), reason: atLeast(3) }, once: true },
  );
  const save = useWrite({
    form,
    failed: 'The maximum was not saved.',
    refresh: ['fd-capacity', 'fd-availability'],
    restsOn: asSeen(capacity, ({ cityId, maxActiveOrders }) => ({ cityId, maxActiveOrders })),
    send: (cityId: string, { still }) =>
      setFulfilmentCapacity(
        { cityId, maxActiveOrders: form.toSend('maximum'), reason: form.values.reason },
        still,
      ),
    done: ({ maxActiveOrders, cityName }) =>
      `Maximum is now ${maxActiveOrders} active orders per officer in ${cityName}.`,
  });
  const current = currentAnswer(read);
  if (!current?.canEdit) return null;

  const { cityId, cityName } = current;
  return (
    <Card>
      <Section
        title={`Maximum active orders per officer · ${cityName}: ${current.maxActiveOrders}`}
        description="An officer at the maximum gets no new orders until one finishes. Claims and reassignments respect it too."
      >
        <SendForm of={save} label="Save maximum" spins onSend={() => save.run(cityId)}>
          <Row gap={2} align="flex-start">
            <View style={styles.maximum}>
              <TextInput label="New maximum" {...form.field('maximum')} />
            </View>
            <View style={styles.reason}>
              <TextInput label="Reason" {...form.field('reason')} />
            </View>
          </Row>
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  maximum: { width: 120 },
  reason: { flex: 1, minWidth: 0 },
});
