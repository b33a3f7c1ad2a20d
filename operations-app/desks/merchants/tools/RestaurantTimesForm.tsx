import { Grid, Section, TextInput } from '@vemora/ui';
import { type RestaurantTimes, saveRestaurantTimes } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { programmeSettings } from '../queries';
import type { Act } from '../useAct';

const FIELDS = {
  defaultPrepMinutes: 'Usual preparation time (minutes)',
  riderLeadMinutes: 'Send the Delivery Partner this many minutes before',
  maxPrepMinutes: 'Longest preparation time allowed (minutes)',
} as const;

type Field = keyof typeof FIELDS;
const NAMES = Object.keys(FIELDS) as Field[];

interface Props {
  of?: Partial<RestaurantTimes>;
  /** Shared with the other settings. */
  act: Act<StillSo>;
}

/** When restaurants must be ready. The three times are saved together. */
export function RestaurantTimesForm({ of: stored = {}, act }: Props) {
  const shown = (name: Field) => String(stored[name] ?? '');
  const form = useForm(
    {
      defaultPrepMinutes: shown('defaultPrepMinutes'),
      riderLeadMinutes: shown('riderLeadMinutes'),
      maxPrepMinutes: shown('maxPrepMinutes'),
    },
    { kinds: { defaultPrepMinutes: decimal, riderLeadMinutes: decimal, maxPrepMinutes: decimal } },
  );
  const save = act.with({
    form,
    restsOn: asSeen(programmeSettings, ({ restaurantOrdering }) => restaurantOrdering),
  });
  const send = (still: StillSo) =>
    saveRestaurantTimes(
      {
        defaultPrepMinutes: form.toSend('defaultPrepMinutes', 0),
        riderLeadMinutes: form.toSend('riderLeadMinutes', 0),
        maxPrepMinutes: form.toSend('maxPrepMinutes', 0),
      },
      still,
    );
  return (
    <Section
      title="Restaurant orders"
      description="A restaurant gives its own preparation time when it accepts an order. The usual time is used when it gives none. A Delivery Partner is sent this many minutes before the food should be ready."
    >
      <SendForm
        of={save}
        label="Save"
        variant="secondary"
        onSend={() => save.run({ send, done: 'The restaurant times are saved.' })}
      >
        <Grid minColumnWidth={220} style={{ alignItems: 'flex-end' }}>
          {NAMES.map((name) => (
            <TextInput key={name} label={FIELDS[name]} {...form.field(name)} />
          ))}
        </Grid>
        {/* Below one of them it would push that field out of the line. */}
        <Note>
          {NAMES.some((name) => !form.values[name].trim()) ? 'Empty is saved as 0.' : null}
        </Note>
      </SendForm>
    </Section>
  );
}
