import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';
import { textField } from '../onboarding/form/boundFields';
import { type FormFields, type FormValues, textOf } from '../onboarding/form/formValues';
import { EXTRA_FIELDS_BY_KIND } from './applicationTables';

const fieldsOf = (kind: string) => EXTRA_FIELDS_BY_KIND[kind] ?? [];

/** What is saved of them: what somebody has filled in, and nothing else. */
export const plainBody = (kind: string, values: FormValues): FormValues =>
  Object.fromEntries(
    fieldsOf(kind)
      .map(({ key }) => [key, textOf(values[key]).trim()])
      .filter(([, text]) => text !== ''),
  );

/** The form of the kinds that ask only for a few texts. */
export function PlainFields({ kind, ...form }: FormFields & { kind: string }) {
  return (
    <Stack gap={3}>
      {fieldsOf(kind).map(({ key, label }) => (
        <TextInput key={key} label={label} {...textField(form, key)} testID={`app-field-${key}`} />
      ))}
      {kind === 'OPERATOR' && <Workforce {...form} />}
    </Stack>
  );
}

/** Says what joining the staff means. The confirmation is for the applicant alone and isn't sent. */
function Workforce({ values, set }: FormFields) {
  const isConfirmed = values.applicationConfirmed === true;
  return (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        Vemora Operations decides your title and the area you cover. Being approved does not by
        itself give you access to any Operations screen: an administrator grants those separately.
      </ThemedText>
      <Button
        size="sm"
        chosen={isConfirmed}
        onPress={() => set('applicationConfirmed', !isConfirmed)}
        testID="app-confirm"
      >
        {isConfirmed
          ? 'Confirmed - I am asking to join Operations'
          : 'Confirm: I am asking to join the Vemora Operations workforce'}
      </Button>
    </>
  );
}
