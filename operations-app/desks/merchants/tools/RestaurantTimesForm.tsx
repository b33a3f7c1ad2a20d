import { Grid, Section, TextInput } from '@vemora/ui';
import { type RestaurantTimes, saveRestaurantTimes } from '../../../api/merchants/merchantTools';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { programmeSettings } from '../queries';
import { MERCHANT_WRITE } from '../useAct';

const FIELDS = {
  defaultPrepMinutes: 'Usual preparation time (minutes)',
  riderLeadMinutes: 'Send the Delivery Partner this many minutes before',
  maxPrepMinutes: 'Longest preparation time allowed (minutes)',
} as const;

type Field = keyof typeof FIELDS;
const NAMES = Object.keys(FIELDS) as Field[];

/** When restaurants must be ready. The three times are saved together. */
export function RestaurantTimesForm({ of: stored = {} }: { of?: Partial<RestaurantTimes> }) {
  const shown = (name: Field) => String(stored[name] ?? '');
  const form = useForm(
    {
      defaultPrepMinutes: shown('defaultPrepMinutes'),
      riderLeadMinutes: shown('riderLeadMinutes'),
      maxPrepMinutes: shown('maxPrepMinutes'),
    },
    { kinds: { defaultPrepMinutes: decimal, riderLeadMinutes: decimal, maxPrepMinutes: decimal } },
  );
  const save = useWrite({
    form,
    ...MERCHANT_WRITE,
    restsOn: asSeen(programmeSettings, ({ restaurantOrdering }) => restaurantOrdering),
    send: (_, { still }) =>
      saveRestaurantTimes(
        {
          defaultPrepMinutes: form.toSend('defaultPrepMinutes', 0),
          riderLeadMinutes: form.toSend('riderLeadMinutes', 0),
          maxPrepMinutes: form.toSend('maxPrepMinutes', 0),
        },
        still,
      ),
    done: 'The restaurant times are saved.',
  });
  return (
    <Section
      title="Restaurant orders"
      description="A restaurant gives its own preparation time when it accepts an order. The usual time is used when it gives none. A Delivery Partner is sent this many minutes before the food should be ready."
    >
      <SendForm of={save} label="Save" variant="secondary">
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
