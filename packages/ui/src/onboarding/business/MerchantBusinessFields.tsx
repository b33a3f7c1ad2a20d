/*
 * Renders the merchant part of the onboarding form. The chosen merchant type decides which fields
 * follow the first select, and the values live in the form that is passed in, not in this
 * component. Both branches edit businessName, under different labels, so a name typed in one is
 * still there after a switch to the other.
 */
import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { selectField, textField } from '../form/boundFields';
import { type FormFields, textOf } from '../form/formValues';

/**
 * Used only when the options bring no merchant types at all; an empty list from them is kept as it
 * is.
 */
const MERCHANT_TYPES = [
  { value: 'INDIVIDUAL', label: 'Individual' },
  { value: 'BUSINESS', label: 'Business' },
];

interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'merchantTypes' | 'businessTypes'>;
}

/** Who sells: a person with a store name, or a registered business. */
export function MerchantBusinessFields({ options, ...form }: Props) {
  // Until this is INDIVIDUAL or BUSINESS, nothing but the first select is shown.
  const type = textOf(form.values.merchantType);
  return (
    <Stack gap={3}>
      <Select
        label="Register as"
        {...selectField(form, 'merchantType', options.merchantTypes ?? MERCHANT_TYPES)}
        onValueChange={(chosen) => {
          // This handler stands after the spread, so it replaces any that the spread brings and
          // has to store the choice itself.
          form.set('merchantType', chosen);
          // The fields of a business vanish for an individual, so their values are emptied, or
          // they would stay in the form unseen.
          if (chosen === 'INDIVIDUAL') {
            form.set('registeredBusinessName', '');
            form.set('businessType', '');
          }
        }}
        testID="merchant-type"
      />
      {type === 'INDIVIDUAL' && (
        <>
          <TextInput
            label="Your legal name"
            {...textField(form, 'legalName')}
            testID="biz-legal-name"
          />
          <TextInput
            label="Store name customers will see"
            {...textField(form, 'businessName')}
            testID="biz-trade"
          />
        </>
      )}
      {type === 'BUSINESS' && (
        <>
          <TextInput
            label="Registered business name"
            {...textField(form, 'registeredBusinessName')}
            testID="biz-registered"
          />
          <TextInput
            label="Business trade name"
            {...textField(form, 'businessName')}
            testID="biz-trade"
          />
          <Select
            label="Business type"
            {...selectField(form, 'businessType', options.businessTypes)}
            testID="biz-type"
          />
          {form.values.businessType === 'OTHER' && (
            <TextInput
              label="Describe the business type"
              {...textField(form, 'businessTypeOther')}
              testID="biz-type-other"
            />
          )}
        </>
      )}
    </Stack>
  );
}
