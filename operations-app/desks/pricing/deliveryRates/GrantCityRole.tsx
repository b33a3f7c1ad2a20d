import { Card, Grid, Section, TextInput } from '@vemora/ui';
import { grantDeliveryOpsRole } from '../../../api/pricing/deliveryOpsRoles';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** Lets another operator set the rates of a city. */
export function GrantCityRole() {
  const form = useForm({ operatorId: '', cityId: '' });
  const { operatorId, cityId } = form.values;
  const grant = useWrite({
    form,
    of: () => ({ id: `${cityId} ${operatorId}`, name: operatorId }),
    send: () =>
      grantDeliveryOpsRole({
        operatorId: form.toSend('operatorId', ''),
        role: 'CITY_DELIVERY_OPERATIONS_MANAGER',
        cityId: form.toSend('cityId', ''),
      }),
    done: 'Granted.',
  });
  return (
    <Card>
      <Section title="Make an operator a City Delivery Operations Manager">
        <SendForm of={grant} label="Grant" variant="secondary">
          <Grid minColumnWidth={240} maxColumns={3} gap={2}>
            <TextInput label="Operator id" autoCapitalize="none" {...form.field('operatorId')} />
            <TextInput label="City id" autoCapitalize="none" {...form.field('cityId')} />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
