import { Card, Grid, Section, TextInput, ThemedText } from '@vemora/ui';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props<Name extends string> {
  title: string;
  /** The version in force, in words; nothing while it isn't known. */
  current?: string;
  /** Set where the version in force is only the service's default. */
  isDefault?: boolean;
  /** The numbers of a version, with their labels. */
  fields: Readonly<Record<Name, string>>;
  save: (numbers: Record<Name, number>) => Promise<unknown>;
  /** The read of the version in force. */
  refresh: keyof ReadFamilies;
}

const each = <Value,>(names: readonly string[], value: Value): Record<string, Value> =>
  Object.fromEntries(names.map((name) => [name, value]));

/** A rule made of numbers: what is in force, and the form that saves a whole new version. */
export function PolicyVersionCard<Name extends string>({
  title,
  current,
  isDefault,
  fields,
  save,
  refresh,
}: Props<Name>) {
  const names = Object.keys(fields) as Name[];
  const form = useForm(each(names, ''), { kinds: each(names, decimal) });
  const saving = useWrite({
    send: save,
    failed: 'Could not save.',
    refresh: [refresh],
  });
  const numbers = names.map((name) => [name, form.canRead(name) ? form.toSend(name) : undefined]);
  const send = async () => {
    const version = Object.fromEntries(numbers) as Record<Name, number>;
    if (await saving.run(version)) form.reset();
  };
  return (
    <Card>
      <Section title={title}>
        {current && (
          <ThemedText>
            {`Current: ${current}${isDefault ? ' (default - no policy saved yet)' : ''}`}
          </ThemedText>
        )}
        <SendForm
          of={saving}
          label="Save new version"
          variant="secondary"
          ready={numbers.every(([, number]) => number !== undefined)}
          onSend={send}
        >
          <Grid minColumnWidth={260} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
            {names.map((name) => (
              <TextInput
                key={name}
                label={fields[name]}
                editable={!saving.busy}
                {...form.field(name)}
                keyboardType="number-pad"
              />
            ))}
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
