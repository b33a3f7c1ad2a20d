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
  arrangement: string;
  /** Pickup points are added to a company that stands. */
  isAddition: boolean;
  firstProblem?: string | null;
}

/** What the company is about to send, in short. */
export function PudoReview({ values, arrangement, isAddition, firstProblem }: Props) {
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
      <ThemedText>{PAYMENT[arrangement] ?? 'Payment choice needed'}</ThemedText>
      {!!firstProblem && <InlineAlert>{`Still needed at last save: ${firstProblem}`}</InlineAlert>}
    </Stack>
  );
}
