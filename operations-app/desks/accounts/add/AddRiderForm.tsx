import { Card, Stack, TextInput } from '@vemora/ui';
import { createRiderAccount } from '../../../api/accounts/accounts';
import { phoneNumber } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AreaChoice } from '../../orders/shared/AreaChoice';

/** A delivery partner whose account the staff open by hand. */
export function AddRiderForm() {
  const form = useForm(
    { phone: '', name: '', vehicleType: '', cityId: '', wardId: '' },
    { kinds: { phone: phoneNumber } },
  );
  const { cityId, wardId, ...needed } = form.values;
  const add = useWrite({
    form,
    send: createRiderAccount,
    done: ({ name }) => `Delivery Partner ${name} created.`,
    failed: 'Could not add delivery partner.',
    refresh: ['rider-accounts'],
  });
  const { busy } = add;
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={add}
          label="Add delivery partner"
          ready={Object.values(needed).every(Boolean)}
          onSend={() => add.run({ ...needed, ...(wardId && { wardId }) })}
        >
          <TextInput
            label="Phone (the delivery partner's login)"
            keyboardType="phone-pad"
            {...form.field('phone')}
          />
          <TextInput label="Name" {...form.field('name')} />
          <TextInput
            label="Vehicle type (e.g. MOTORCYCLE)"
            autoCapitalize="characters"
            {...form.field('vehicleType')}
          />
          <AreaChoice
            label="Work area (optional)"
            optional
            city={cityId}
            value={wardId}
            onChange={(ward, city) => form.set({ wardId: ward, cityId: city })}
            disabled={busy}
          />
        </SendForm>
      </Stack>
    </Card>
  );
}
