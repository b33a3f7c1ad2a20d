import { Grid, Section, TextInput } from '@vemora/ui';
import type { RestaurantTimes } from '../../../api/merchants/merchantTools';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';

const FIELDS = {
  defaultPrepMinutes: 'Usual preparation time (minutes)',
  riderLeadMinutes: 'Send the Delivery Partner this many minutes before',
  maxPrepMinutes: 'Longest preparation time allowed (minutes)',
} as const;

type Field = keyof typeof FIELDS;
const NAMES = Object.keys(FIELDS) as Field[];

interface Props {
  stored?: Partial<RestaurantTimes>;
  busy: boolean;
  onSave: (times: RestaurantTimes) => Promise<unknown>;
}

/** When restaurants must be ready. The three times are saved together. */
export function RestaurantTimesForm({ stored, busy, onSave }: Props) {
  const shown = (name: Field) => String(stored?.[name] ?? '');
  const form = useForm(
    {
      defaultPrepMinutes: shown('defaultPrepMinutes'),
      riderLeadMinutes: shown('riderLeadMinutes'),
      maxPrepMinutes: shown('maxPrepMinutes'),
    },
    { kinds: { defaultPrepMinutes: decimal, riderLeadMinutes: decimal, maxPrepMinutes: decimal } },
  );
  const save = async () => {
    const sent = await onSave({
      defaultPrepMinutes: form.read('defaultPrepMinutes', 0),
      riderLeadMinutes: form.read('riderLeadMinutes', 0),
      maxPrepMinutes: form.read('maxPrepMinutes', 0),
    });
    if (sent) form.saved();
  };
  return (
    <Section
      title="Restaurant orders"
      description="A restaurant gives its own preparation time when it accepts an order. The usual time is used when it gives none. A Delivery Partner is sent this many minutes before the food should be ready."
    >
      <SendForm of={{ busy }} label="Save" variant="secondary" ready={form.readable} onSend={save}>
        <Grid minColumnWidth={220} style={{ alignItems: 'flex-end' }}>
          {NAMES.map((name) => (
            <TextInput
              key={name}
              label={FIELDS[name]}
              helperText={form.values[name].trim() ? undefined : 'Empty is saved as 0.'}
              {...form.field(name)}
            />
          ))}
        </Grid>
      </SendForm>
    </Section>
  );
}
