/*
 * Renders the owner's details for a partner, as a person or as a business, depending on an
 * ownershipType that this component reads but doesn't set. Values and setter come from the form
 * passed in, and errors come from a lookup by key. Text fields get value, setter, error and test
 * name from one helper, while the choices have their errors shown beneath them. The trading name
 * is one value with two uses: the operating name of a person, and the differing trading name of a
 * business.
 */
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { selectField } from '../form/boundFields';
import { type FormFields, string } from '../form/formValues';

/**
 * The form holds a boolean, not these values: SAME is stored as true and DIFFERENT as false.
 */
const TRADING_NAMES = [
  { value: 'SAME', label: 'Same as registered name' },
  { value: 'DIFFERENT', label: 'Different' },
] as const;

/** How pickup-point owners are asked, who may never have registered a business before. */
const WORDS = {
  usual: { person: 'Legal name', operating: 'Operating name', trading: 'Trading name' },
  plain: {
    person: 'Your full name',
    operating: 'Name of your business',
    trading: 'Name customers know',
  },
};

/**
 * The fields for which an error can be asked. ownershipType is missing because it isn't edited
 * here.
 */
type OwnershipKey =
  | 'legalName'
  | 'tradingName'
  | 'registeredName'
  | 'tradingSameAsRegistered'
  | 'businessType'
  | 'businessTypeOther';

interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'businessTypes'>;
  /** Begins the fields' names in tests. */
  prefix: string;
  /** What is wrong with a value. */
  fieldError?: (key: OwnershipKey) => string | undefined;
  /**
   * Swaps three labels for plainer words; the fields and the values behind them stay the same.
   */
  plainPudo?: boolean;
}

/** Who owns a company: a person, or a registered business. Which of the two is settled before. */
export function PartnerOwnershipFields({
  options,
  prefix,
  fieldError = () => undefined,
  plainPudo = false,
  ...form
}: Props) {
  const { values, set } = form;
  const words = plainPudo ? WORDS.plain : WORDS.usual;
  // Any other value, even a missing one, leads to the business fields.
  const isPerson = values.ownershipType === 'INDIVIDUAL';
  // Has three states: true, false, and not yet answered. Unanswered, neither chip is marked and no
  // trading name is asked; that field appears only at exactly false. Going back to SAME hides the
  // field but doesn't empty it here.
  const same = values.tradingSameAsRegistered;

  // Gives a text field all it needs for one key. With the prefix shop, the part trading becomes
  // the test name shop-trading. The string called here is the imported function, while in the
  // types the word keeps its TypeScript meaning.
  const name = (key: OwnershipKey, part: string) => ({
    value: string(values[key]),
    onChangeText: (text: string) => set(key, text),
    error: fieldError(key),
    testID: `${prefix}-${part}`,
  });

  return (
    <Stack gap={3} testID={`${prefix}-ownership-details`}>
      <ThemedText variant="subheading">
        {isPerson ? 'Individual details' : 'Business details'}
      </ThemedText>
      {isPerson ? (
        <>
          <TextInput label={words.person} {...name('legalName', 'legal-name')} />
          <TextInput label={words.operating} {...name('tradingName', 'trading')} />
        </>
      ) : (
        <>
          <TextInput label="Registered business name" {...name('registeredName', 'registered')} />
          <ChoiceChips
            label={words.trading}
            options={TRADING_NAMES}
            value={same === true ? 'SAME' : same === false ? 'DIFFERENT' : undefined}
            onChange={(chosen) => set('tradingSameAsRegistered', chosen === 'SAME')}
            testID={`${prefix}-trading-same`}
          />
          <ChoiceError>{fieldError('tradingSameAsRegistered')}</ChoiceError>
          {same === false && <TextInput label="Trading name" {...name('tradingName', 'trading')} />}
          <Select
            label="Business type"
            {...selectField(form, 'businessType', options.businessTypes)}
            testID={`${prefix}-type`}
          />
          <ChoiceError>{fieldError('businessType')}</ChoiceError>
          {values.businessType === 'OTHER' && (
            <TextInput
              label="Describe the business type"
              {...name('businessTypeOther', 'type-other')}
            />
          )}
        </>
      )}
    </Stack>
  );
}

/** What is wrong with a choice; text fields show it themselves. */
const ChoiceError = ({ children }: { children: string | undefined }) =>
  children ? (
    <ThemedText variant="caption" tone="alert" aria-live="polite">
      {children}
    </ThemedText>
  ) : null;
