import { Card, Grid, Section, TextInput, ThemedText } from '@vemora/ui';
import type { ComponentProps } from 'react';
import type { StillSo } from '../../../api/request';
import { decimal, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props<Name extends string> {
  title: string;
  /** The read of the version in force. */
  read: ComponentProps<typeof FailedReadNotice>['of'];
  /** That version, in words; nothing while it isn't known. */
  current?: string;
  /** Set where the version in force is only the service's default. */
  isDefault?: boolean;
  /** The numbers of a version, with their labels. */
  fields: Readonly<Record<Name, string>>;
  save: (numbers: Record<Name, number>, still: StillSo) => Promise<unknown>;
  /** The version that a new one replaces. */
  restsOn: AsSeen<StillSo, unknown>;
  refresh: keyof ReadFamilies;
}

const each = <Value,>(names: readonly string[], value: Value): Record<string, Value> =>
  Object.fromEntries(names.map((name) => [name, value]));

/** A rule made of numbers: what is in force, and the form that saves a whole new version. */
export function PolicyVersionCard<Name extends string>({
  title,
  read,
  current,
  isDefault,
  fields,
  save,
  restsOn,
  refresh,
}: Props<Name>) {
  const names = Object.keys(fields) as Name[];
  const form = useForm(each(names, ''), { kinds: each(names, needed(decimal)), once: true });
  const saving = useWrite({
    form,
    done: 'Saved as a new version.',
    restsOn,
    send: (_, { still }) =>
      save(
        Object.fromEntries(names.map((name) => [name, form.toSend(name)])) as unknown as Record<
          Name,
          number
        >,
        still,
      ),
    failed: 'Could not save.',
    refresh: [refresh],
  });
  return (
    <Card>
      <Section title={title}>
        <FailedReadNotice of={read} title="Couldn't load the version in force" compact />
        {current && (
          <ThemedText>
            {`Current: ${current}${isDefault ? ' (default - no policy saved yet)' : ''}`}
          </ThemedText>
        )}
        <SendForm of={saving} label="Save new version" variant="secondary">
          <Grid minColumnWidth={260} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
            {names.map((name) => (
              <TextInput
                key={name}
                label={fields[name]}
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
