import { Card, Select, Stack, TextInput } from '@vemora/ui';
import {
  type CompensationRates,
  setCompensationRate,
} from '../../../api/compensation/compensation';
import { atLeast, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { compensationRates } from '../queries';
import { ratePercent, rateToSend } from './typedRate';

/** Changes what workers earn from now on. */
export function RateForm({ rates: { categories } }: { rates: CompensationRates }) {
  const form = useForm(
    { category: 'INVITED_CUSTOMER', percent: '', reason: '' },
    {
      kinds: { percent: needed(ratePercent), reason: atLeast(3) },
      once: true,
      stays: ['category'],
    },
  );
  const { category } = form.values;
  const chosen = categories.find((one) => one.category === category);
  const save = useWrite({
    form,
    restsOn: asSeen(compensationRates, (rates) =>
      Object.fromEntries(
        rates.categories
          .filter((one) => one.category === category)
          .map(({ label, rate }) => [label, rate]),
      ),
    ),
    send: (percent: number, { still }) =>
      setCompensationRate(
        { category, rate: rateToSend(percent), reason: form.values.reason },
        still,
      ),
    done: (_, percent) => `${chosen?.label ?? category} is now ${percent}%.`,
    failed: 'The rate was not saved.',
    refresh: ['affiliate-rates'],
  });
  const percent = form.read('percent');
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={save}
          label="Set rate from now on"
          ready={chosen !== undefined}
          onSend={() => percent !== undefined && save.run(percent)}
          testID="affiliate-rate-save"
        >
          <Select
            label="Rate"
            options={categories.map((one) => ({ value: one.category, label: one.label }))}
            {...form.choice('category')}
          />
          <TextInput
            label="New rate (%, 0 to 50)"
            testID="affiliate-rate-value"
            {...form.field('percent')}
          />
          <TextInput label="Reason (recorded)" {...form.field('reason')} />
        </SendForm>
      </Stack>
    </Card>
  );
}
