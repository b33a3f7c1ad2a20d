import type { ComponentType } from 'react';
import type { OnboardingApplication, OnboardingFormOptions } from '../account/onboardingRecords';
import { Stack } from '../layout/Arrange';
import { MerchantBusinessFields } from '../onboarding/business/MerchantBusinessFields';
import { ContactFields } from '../onboarding/contacts/ContactFields';
import { FacilityFields } from '../onboarding/facilities/FacilityFields';
import { type FormFields, textOf } from '../onboarding/form/formValues';
import { OptionsGate } from '../onboarding/form/OptionsGate';
import type { useFormOptions } from '../onboarding/form/useFormOptions';
import { PayoutFields } from '../onboarding/payout/PayoutFields';
import { GpsFields } from '../onboarding/place/GpsFields';
import { LocationFields } from '../onboarding/place/LocationFields';
import { RiderVehicleFields } from '../onboarding/vehicles/RiderVehicleFields';
import { AccountPhoneLine } from './AccountPhoneLine';
import { BusinessCategoryFields } from './company/BusinessCategoryFields';
import { CompanyApplicationFields } from './company/CompanyApplicationFields';
import type { CompanyCalls } from './company/companyCalls';
import { DeliveryCompanyFields } from './delivery/DeliveryCompanyFields';
import { fieldCalls } from './fieldCalls';
import { PartnerInvitationCode } from './PartnerInvitationCode';
import type { ApplicationWrites } from './useApplicationForm';

interface FieldsProps {
  application: OnboardingApplication;
  form: FormFields;
  options: OnboardingFormOptions;
  calls: CompanyCalls;
}

/** The fields of each kind of partner. */
const FIELDS: Readonly<Record<string, ComponentType<FieldsProps> | undefined>> = {
  MERCHANT: Merchant,
  RIDER: Rider,
  PUDO_OPERATOR: PickupPoint,
  MERCHANT_COMPANY: ({ application: { company, contacts }, form, calls, options }) => (
    <CompanyApplicationFields {...{ ...form, ...calls, options, company, contacts }} />
  ),
  DELIVERY_COMPANY: ({ application: { deliveryCompany, contacts }, form, calls, options }) => (
    <DeliveryCompanyFields {...{ ...form, ...calls, options, contacts }} view={deliveryCompany} />
  ),
};

interface Props extends Omit<FieldsProps, 'options' | 'calls'> {
  choices: ReturnType<typeof useFormOptions<OnboardingFormOptions>>;
  writes: ApplicationWrites;
}

/** The form in which a partner applies, all of it at once. */
export function PartnerForm({ application, form, choices, writes }: Props) {
  const { kind } = application;
  const Fields = FIELDS[kind];
  const calls = fieldCalls(writes.draft);
  return (
    <OptionsGate {...choices}>
      {(options) => (
        <Stack>
          <PartnerInvitationCode
            kind={kind}
            value={textOf(form.values.referralCode)}
            onChange={(code) => form.set('referralCode', code)}
          />
          {Fields && <Fields {...{ application, form, options, calls }} />}
        </Stack>
      )}
    </OptionsGate>
  );
}

function Merchant({ application, form, options, calls }: FieldsProps) {
  return (
    <>
      <AccountPhoneLine phone={application.accountPhone} />
      <MerchantBusinessFields {...form} options={options} />
      <BusinessCategoryFields
        {...form}
        options={options}
        hint="Choose every category that applies. Vemora approves each one; Restaurants, Motors and Property have their own checks."
        singleLabel="What the merchant mainly sells (optional)"
        prefix="biz"
      />
      <Premises
        {...{ application, form, options, calls }}
        what="merchant"
        name="business"
        prefix="biz"
      />
    </>
  );
}

function Rider({ application, form, options, calls }: FieldsProps) {
  const { accountPhone } = application;
  return (
    <>
      <AccountPhoneLine phone={accountPhone} />
      <RiderVehicleFields {...form} options={options} accountPhone={accountPhone} />
      <LocationFields {...form} options={options} multiWard testID="rider-loc" />
      <Payout {...{ application, calls }} testID="rider-payout" />
    </>
  );
}

function PickupPoint({ application, form, options, calls }: FieldsProps) {
  return (
    <>
      <AccountPhoneLine phone={application.accountPhone} />
      <FacilityFields {...form} options={options} lockType={!!application.data?.facilityType} />
      <Premises
        {...{ application, form, options, calls }}
        what="facility"
        name="facility"
        prefix="facility"
      />
    </>
  );
}

interface PremisesProps extends FieldsProps {
  /** What stands there. */
  what: string;
  /** What its contacts are called, also in the form's values. */
  name: 'business' | 'facility';
  /** Begins the fields' names in tests. */
  prefix: string;
}

/** Where customers come to, how to reach it, and where its money goes. */
function Premises({ application, form, options, calls, what, name, prefix }: PremisesProps) {
  return (
    <>
      <LocationFields {...form} options={options} testID={`${prefix}-loc`} />
      <GpsFields {...form} what={what} testID={`${prefix}-gps`} />
      <ContactFields
        {...form}
        label={name}
        emailKey={`${name}Email`}
        whatsappKey={`${name}Whatsapp`}
        contacts={application.contacts}
        sendCode={calls.sendCode}
        verify={calls.verify}
        testID={`${prefix}-contacts`}
      />
      <Payout {...{ application, calls }} testID={`${prefix}-payout`} />
    </>
  );
}

/** The account of somebody who applies in person. */
const Payout = ({
  application: { payoutAccounts },
  calls,
  testID,
}: Pick<FieldsProps, 'application' | 'calls'> & { testID: string }) => (
  <PayoutFields
    required
    accounts={payoutAccounts ?? []}
    onAdd={(account) => calls.addPayout(account)}
    onRemove={calls.removePayout}
    testID={testID}
  />
);
