import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type {
  ApplicationContacts,
  MerchantCompany,
  OnboardingFormOptions,
} from '../../account/onboardingRecords';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { PartnerOwnershipFields } from '../../onboarding/business/PartnerOwnershipFields';
import { listed } from '../../onboarding/form/boundFields';
import { type FormFields, string } from '../../onboarding/form/formValues';
import { useFormRows } from '../../onboarding/form/useFormRows';
import { PayoutFields } from '../../onboarding/payout/PayoutFields';
import { BusinessCategoryFields } from './BusinessCategoryFields';
import type { CompanyCalls } from './companyCalls';
import { MerchantPlaceFields } from './MerchantPlaceFields';
import { PartnerContacts } from './PartnerContacts';

interface Props extends FormFields, CompanyCalls {
  options: OnboardingFormOptions;
  /** What the service holds beside the form. */
  company?: MerchantCompany | null;
  /** Those of the company itself. */
  contacts?: ApplicationContacts | null;
}

/** The form of a merchant company: its owner, what it sells, how it is paid, and each of its places. */
export function CompanyApplicationFields({
  options,
  values,
  set,
  company,
  contacts,
  ...calls
}: Props) {
  const form = { values, set };
  const { rows, remove, fieldsOf } = useFormRows(form, 'merchants');
  const isAddition = !!company?.addMerchantsToCompanyId;
  const arrangement = string((isAddition ? company : values)?.payoutArrangement);
  const mayRemove = rows.length > (company?.minMerchants ?? 1);

  return (
    <Stack testID="company-form">
      {isAddition ? (
        <InlineAlert>Additional business locations are no longer supported.</InlineAlert>
      ) : (
        <>
          <PartnerOwnershipFields {...form} options={options} prefix="co" />
          <BusinessCategoryFields
            {...form}
            options={options}
            singleLabel="Main category (optional)"
            prefix="co"
          />
          <PartnerContacts
            {...form}
            contacts={contacts}
            sendCode={calls.sendCode}
            verify={calls.verify}
            prefix="co"
          />
          <ChoiceChips
            label="Payout details"
            options={options.payoutArrangements}
            value={listed(options.payoutArrangements, arrangement)}
            onChange={(choice) => set('payoutArrangement', choice)}
            testID="co-payout-arrangement"
          />
          {arrangement === 'SHARED' && (
            <PayoutFields
              required
              accounts={company?.sharedPayoutAccounts ?? []}
              onAdd={(account) => calls.addPayout(account)}
              onRemove={calls.removePayout}
              testID="co-payout-shared"
            />
          )}
        </>
      )}
      <Stack testID="co-merchants">
        <ThemedText variant="heading">Business place</ThemedText>
        {rows.map((place, index) => (
          <MerchantPlaceFields
            key={string(place.key) || `new-${index}`}
            {...fieldsOf(index)}
            {...calls}
            index={index}
            saved={company?.merchants?.find(({ key }) => key === place.key)}
            hasOwnAccount={arrangement === 'PER_MERCHANT'}
            options={options}
            onRemove={mayRemove ? () => remove(index) : undefined}
          />
        ))}
      </Stack>
      {company && (
        <InlineAlert testID="co-review">
          {company.firstProblem
            ? `Before you submit: ${company.firstProblem}`
            : `Ready to submit: ${rows.length} merchant(s). Operations will review your application.`}
        </InlineAlert>
      )}
    </Stack>
  );
}
