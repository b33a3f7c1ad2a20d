import { Button, Card, Row, Section, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { saveDeliveryCity } from '../../api/wardRoutes/deliveryCities';
import type { WardRoutesData } from '../../api/wardRoutes/wardRoutes';
import { SendForm } from '../../desk-kit/form/SendForm';
import { isLongEnough } from '../../desk-kit/typedValues';
import { toggled } from './shared/toggled';
import { useDraft } from './useDraft';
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
export function EditDeliveryCity({ data, reason, result }: RouteTabProps) {
  const [groupId, setGroupId] = useState(NEW);
  const draft = useDraft(groupId, storedIn(data, groupId), inAnyOrder);
  const { name, cityIds } = draft.value;
  const save = useRouteWrite({
    send: () =>
      saveDeliveryCity({
        groupId: groupId || undefined,
        name: name.trim(),
        cityIds,
        reason: reason.trimmed,
      }),
    done: 'Delivery city saved.',
    restsOn: () =>
      groupId === NEW
        ? undefined
        : {
            seen: inAnyOrder(draft.seen),
            see: (now) => inAnyOrder(storedIn(now, groupId)),
            changed: 'This delivery city changed meanwhile. Choose it again to see it.',
          },
    result,
  });
  return (
    <Card>
      <Section>
        <SendForm
          of={save}
          label="Save delivery city"
          ready={isLongEnough(name, 2) && reason.enough}
          onSend={async () => {
            if (!(await save.run())) return;
            if (groupId === NEW) draft.reset();
            else draft.sent({ name: name.trim(), cityIds });
          }}
        >
          <Select
            label="Change a delivery city, or add a new one"
            options={[
              { value: NEW, label: 'New delivery city' },
              ...data.deliveryCities.map((one) => ({ value: one.groupId, label: one.name })),
            ]}
            value={groupId}
            onValueChange={(next) => {
              setGroupId(next);
              draft.reset();
              save.clear();
            }}
          />
          <TextInput
            label="Name (for example Greater Kampala)"
            value={name}
            onChangeText={(text) => draft.change({ name: text })}
          />
          <Row wrap gap={2}>
            {data.cities.map((city) => {
              const isIncluded = cityIds.includes(city.cityId);
              return (
                <Button
                  key={city.cityId}
                  size="sm"
                  chosen={isIncluded}
                  onPress={() => draft.change({ cityIds: toggled(cityIds, city.cityId) })}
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
