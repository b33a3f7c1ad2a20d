import { Card, Stack, TextInput } from '@vemora/ui';
import { createMerchantAccount } from '../../../api/accounts/accounts';
import { phoneNumber, recordId } from '../../../desk-kit/form/kinds';
import {
  MapPointFields,
  NO_POINT,
  POINT_KINDS,
  pointIn,
} from '../../../desk-kit/form/MapPointFields';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AreaChoice } from '../../orders/shared/AreaChoice';

const EMPTY = {
  merchantId: '',
  businessName: '',
  contactPerson: '',
  cityId: '',
  wardId: '',
  categoryId: '',
  ...NO_POINT,
};

/** A merchant whose account the staff open by hand. */
export function AddMerchantForm() {
  const form = useForm(EMPTY, {
    kinds: { ...POINT_KINDS, merchantId: phoneNumber, categoryId: recordId },
    // The next one may be in the same area, but hardly at the same point.
    once: ['latitude', 'longitude'],
  });
  const { cityId, ...account } = form.values;
  const point = pointIn(form);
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
          ready={point !== undefined && Object.values(account).every(Boolean)}
          onSend={() => point && add.run({ ...account, ...point })}
        >
          <TextInput
            label="Phone (the merchant's login)"
            keyboardType="phone-pad"
            {...form.field('merchantId')}
          />
          <TextInput label="Business name" {...form.field('businessName')} />
          <TextInput label="Contact person" {...form.field('contactPerson')} />
          <AreaChoice
            label="Business area"
            city={cityId}
            value={account.wardId}
            onChange={(wardId, city) => form.set({ wardId, cityId: city })}
            disabled={busy}
          />
          <TextInput label="Category id" autoCapitalize="none" {...form.field('categoryId')} />
          <MapPointFields of={form} disabled={busy} />
        </SendForm>
      </Stack>
    </Card>
  );
}
