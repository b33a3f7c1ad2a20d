import type { FacilityCompany } from '../../account/onboardingRecords';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { type FormValues, string } from '../../onboarding/form/formValues';
import { pudoFacilities } from './pudoDraft';

const PAYMENT: Readonly<Record<string, string | undefined>> = {
  SHARED: 'One shared payment account',
  PER_FACILITY: 'Separate payment accounts',
};

interface Props {
  values: FormValues;
  view: FacilityCompany | null | undefined;
  arrangement: string;
  /** Pickup points are added to a company that stands. */
  isAddition: boolean;
}

/** Whether money can go where the company wants it. */
function hasAccounts({ values, view, arrangement, isAddition }: Props): boolean {
  if (arrangement === 'SHARED') return isAddition || !!view?.sharedPayoutAccounts?.length;
  return pudoFacilities(values).every(({ key }) =>
    view?.facilities?.some((point) => point.key === key && point.payoutAccounts?.length > 0),
  );
}

/** What the company is about to send, in short. */
export function PudoReview(props: Props) {
  const { values, view, arrangement, isAddition } = props;
  const payment = PAYMENT[arrangement];
  const points = pudoFacilities(values);
  const name =
    !isAddition &&
    (string(values.tradingName) || string(values.registeredName) || string(values.legalName));
  return (
    <Stack gap={3} testID="hco-review">
      {!!name && <ThemedText variant="subheading">{name}</ThemedText>}
      <ThemedText variant="heading">
        {`${points.length} pickup point${points.length === 1 ? '' : 's'}`}
      </ThemedText>
      {points.map(({ key, facilityName }, index) => (
        <ThemedText key={string(key) || index}>
          {`${index + 1}. ${string(facilityName) || 'Name needed'}`}
        </ThemedText>
      ))}
      <ThemedText>{payment ?? 'Payment choice needed'}</ThemedText>
      {!!payment && !hasAccounts(props) && (
        <InlineAlert tone="alert">
          No payment account is added yet for every pickup point. Go back to “How you get paid”.
        </InlineAlert>
      )}
      {!!view?.firstProblem && (
        <InlineAlert>{`Still needed at last save: ${view.firstProblem}`}</InlineAlert>
      )}
    </Stack>
  );
}
