import type { OnboardingApplication, OnboardingFormOptions } from '../../account/onboardingRecords';
import { ThemedText } from '../../components/Text';
import type { FormFields } from '../../onboarding/form/formValues';
import { PayoutFields } from '../../onboarding/payout/PayoutFields';
import { LocationFields } from '../../onboarding/place/LocationFields';
import { RiderVehicleFields } from '../../onboarding/vehicles/RiderVehicleFields';
import { AccountPhoneLine } from '../AccountPhoneLine';
import type { CompanyCalls } from '../company/companyCalls';
import { DeliveryApplicationStage } from './DeliveryApplicationStage';
import { riderSummary } from './riderSummary';

interface Props {
  application: OnboardingApplication;
  form: FormFields;
  options: OnboardingFormOptions;
  calls: Pick<CompanyCalls, 'addPayout' | 'removePayout'>;
  /** The one that shows, counted from 0. */
  step: number;
}

/** What somebody is asked who delivers in person. */
export function RiderFields({ application, form, options, calls, step }: Props) {
  const { accountPhone } = application;
  const payoutAccounts = application.payoutAccounts ?? [];
  return (
    <>
      <DeliveryApplicationStage visible={step === 0}>
        <AccountPhoneLine phone={accountPhone} />
        <RiderVehicleFields {...form} options={options} accountPhone={accountPhone} guided />
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={step === 1}>
        <LocationFields
          {...form}
          options={options}
          multiWard
          hideSingleCountry
          testID="rider-loc"
        />
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={step === 2}>
        <ThemedText tone="muted">Vemora sends your delivery earnings to this account.</ThemedText>
        <PayoutFields
          required
          accounts={payoutAccounts}
          onAdd={(account) => calls.addPayout(account)}
          onRemove={calls.removePayout}
          testID="rider-payout"
        />
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={step === 4}>
        {riderSummary(form.values, options, payoutAccounts.length > 0).map((line) => (
          <ThemedText key={line}>{line}</ThemedText>
        ))}
      </DeliveryApplicationStage>
    </>
  );
}
