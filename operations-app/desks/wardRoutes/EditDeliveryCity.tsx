import { Button, Card, Row, Section, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { saveDeliveryCity } from '../../api/wardRoutes/deliveryCities';
import type { WardRoutesData } from '../../api/wardRoutes/wardRoutes';
import { atLeast } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { asSeen } from '../../desk-kit/write/asSeen';
import { toggled } from './shared/toggled';
import { wardRoutes } from './shared/wardRoutesRead';
import { type RouteTabProps, useRouteWrite } from './useRouteWrite';

/** Stands for one that is only being added. */
const NEW = '';

const storedIn = ({ deliveryCities }: WardRoutesData, groupId: string) => {
  const { name = '', cityIds = [] } = deliveryCities.find((one) => one.groupId === groupId) ?? {};
  return { name, cityIds };
};

const inAnyOrder = ({ name, cityIds }: ReturnType<typeof storedIn>) => ({
  name,
  cityIds: [...cityIds].sort(),
});

/** Changes a delivery city, or adds one. */
export function EditDeliveryCity({ data, reason }: RouteTabProps) {
  const [groupId, setGroupId] = useState(NEW);
  const stored = storedIn(data, groupId);
  const form = useForm(stored, {
    of: { id: groupId, name: stored.name },
    kinds: { name: atLeast(2) },
    once: groupId === NEW ? true : [],
  });
  const { cityIds } = form.values;
  const save = useRouteWrite({
    form,
    done: 'Delivery city saved.',
    restsOn: asSeen(wardRoutes, (now) => inAnyOrder(storedIn(now, groupId))),
    send: (_, { still }) =>
      saveDeliveryCity(
        {
          groupId: groupId || undefined,
          name: form.toSend('name'),
          cityIds,
          reason: reason.trimmed,
        },
        still,
      ),
  });
  return (
    <Card>
      <Section>
        <SendForm of={save} label="Save delivery city" ready={reason.enough}>
          <Select
            label="Change a delivery city, or add a new one"
            options={[
              { value: NEW, label: 'New delivery city' },
              ...data.deliveryCities.map((one) => ({ value: one.groupId, label: one.name })),
            ]}
            value={groupId}
            onValueChange={setGroupId}
          />
          <TextInput label="Name (for example Greater Kampala)" {...form.field('name')} />
          <Row wrap gap={2}>
            {data.cities.map((city) => {
              const isIncluded = cityIds.includes(city.cityId);
              return (
                <Button
                  key={city.cityId}
                  size="sm"
                  chosen={isIncluded}
                  onPress={() => form.set({ cityIds: toggled(cityIds, city.cityId) })}
                >
                  {`${city.name}: ${isIncluded ? 'included' : 'not included'}`}
                </Button>
              );
            })}
          </Row>
        </SendForm>
      </Section>
    </Card>
  );
}
