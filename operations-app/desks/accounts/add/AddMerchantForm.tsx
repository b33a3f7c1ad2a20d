import { Card, Stack, TextInput } from '@vemora/ui';
import { createMerchantAccount } from '../../../api/accounts/accounts';
import { MapPointFields, useMapPoint } from '../../../desk-kit/form/MapPointFields';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AreaChoice } from '../../orders/shared/AreaChoice';

const EMPTY = { merchantId: '', businessName: '', contactPerson: '', wardId: '', categoryId: '' };

/** A merchant whose account the staff open by hand. */
export function AddMerchantForm() {
  const place = useMapPoint();
  const { point } = place;
  const form = useForm(EMPTY, { goesWith: point });
  const add = useWrite({
    form,
    send: createMerchantAccount,
    done: ({ business_name }) => `Merchant ${business_name} created.`,
    failed: 'Could not add merchant.',
    refresh: ['merchant-accounts'],
  });
  const { busy } = add;
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={add}
          label="Add merchant"
          ready={point !== undefined && Object.values(form.values).every(Boolean)}
          onSend={() => point && add.run({ ...form.values, ...point })}
        >
          <TextInput
            label="Phone (the merchant's login)"
            keyboardType="phone-pad"
            editable={!busy}
            {...form.field('merchantId')}
          />
          <TextInput label="Business name" editable={!busy} {...form.field('businessName')} />
          <TextInput label="Contact person" editable={!busy} {...form.field('contactPerson')} />
          <AreaChoice
            label="Business area"
            value={form.values.wardId}
            onChange={(wardId) => form.set({ wardId })}
            disabled={busy}
          />
          <TextInput
            label="Category id"
            autoCapitalize="none"
            editable={!busy}
            {...form.field('categoryId')}
          />
          <MapPointFields of={place} disabled={busy} />
        </SendForm>
      </Stack>
    </Card>
  );
}
