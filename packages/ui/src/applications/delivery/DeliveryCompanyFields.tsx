import type {
  ApplicationContacts,
  DeliveryCompany,
  OnboardingFormOptions,
} from '../../account/onboardingRecords';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { PartnerOwnershipFields } from '../../onboarding/business/PartnerOwnershipFields';
import { type FormFields, rowsOf } from '../../onboarding/form/formValues';
import { PayoutFields } from '../../onboarding/payout/PayoutFields';
import type { CompanyCalls } from '../company/companyCalls';
import { PartnerContacts } from '../company/PartnerContacts';
import { CompanyVehicles } from './CompanyVehicles';
import { DeliveryApplicationStage } from './DeliveryApplicationStage';
import { VehiclesReview } from './VehiclesReview';

interface Props extends FormFields, CompanyCalls {
  options: OnboardingFormOptions;
  /** What the service holds beside the form. */
  view?: DeliveryCompany | null;
  /** Those of the company itself. */
  contacts?: ApplicationContacts | null;
  /** Which of the guided steps shows, counted from 0. Without it everything does. */
  stage?: number;
}

/** The form of a company that delivers: its owner, its account and its vehicles. */
export function DeliveryCompanyFields({
  options,
  values,
  set,
  view,
  contacts,
  stage,
  ...calls
}: Props) {
  const form = { values, set };
  // Vehicles are added to a company that stands, which has settled the rest.
  const isChange = !!view?.changeForOrganizationId;
  const shows = (step: number) => stage === undefined || stage === step;
  return (
    <Stack testID="dco-form">
      <DeliveryApplicationStage visible={shows(0)}>
        {isChange ? (
          <InlineAlert>Add or change vehicles for review.</InlineAlert>
        ) : (
          <>
            <PartnerOwnershipFields {...form} options={options} prefix="dco" />
            <PartnerContacts
              {...form}
              contacts={contacts}
              sendCode={calls.sendCode}
              verify={calls.verify}
              prefix="dco"
            />
          </>
        )}
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={shows(2)}>
        {isChange ? (
          <ThemedText tone="muted">
            No new payout account is needed for a vehicle change.
          </ThemedText>
        ) : (
          <>
            <ThemedText variant="subheading">Payout account (optional)</ThemedText>
            <ThemedText variant="bodySmall" tone="muted">
              MTN Mobile Money, Airtel Money or a bank account. You can submit without it and add it
              later in the Fleet workspace.
            </ThemedText>
            <PayoutFields
              required={false}
              accounts={view?.payoutAccounts ?? []}
              onAdd={(account) => calls.addPayout(account)}
              onRemove={calls.removePayout}
              testID="dco-payout"
            />
          </>
        )}
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={shows(1)}>
        <CompanyVehicles
          {...form}
          options={options}
          fewest={view?.minVehicles ?? 1}
          guided={stage !== undefined}
        />
      </DeliveryApplicationStage>
      <DeliveryApplicationStage visible={shows(4)}>
        <VehiclesReview vehicles={rowsOf(values.vehicles)} options={options} view={view} />
        {stage !== undefined && !isChange && !view?.payoutAccounts?.length && (
          <InlineAlert>
            No payout account is added yet. To add one now, go back to “Where to pay you”.
          </InlineAlert>
        )}
      </DeliveryApplicationStage>
    </Stack>
  );
}
