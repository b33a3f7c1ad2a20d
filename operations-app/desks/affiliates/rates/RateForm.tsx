import { Card, Select, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  type CompensationRates,
  setCompensationRate,
} from '../../../api/compensation/compensation';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ratePercent, rateToSend } from './typedRate';

/** Changes what workers earn from now on. */
export function RateForm({ rates: { categories } }: { rates: CompensationRates }) {
  const [category, setCategory] = useState('INVITED_CUSTOMER');
  const chosen = categories.find((one) => one.category === category);
  const form = useForm({ percent: '', reason: '' }, { kinds: { percent: ratePercent } });
  const save = useWrite({
    send: (percent: number) =>
      setCompensationRate({ category, rate: rateToSend(percent), reason: form.values.reason }),
    done: (_, percent) => `${chosen?.label ?? category} is now ${percent}%.`,
    failed: 'The rate was not saved.',
    refresh: ['affiliate-rates'],
  });
  const percent = form.readable ? form.read('percent') : undefined;
  const send = async () => {
    if (percent !== undefined && (await save.run(percent))) form.reset();
  };
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={save}
          label="Set rate from now on"
          ready={
            chosen !== undefined && percent !== undefined && isLongEnough(form.values.reason, 3)
          }
          onSend={send}
          testID="affiliate-rate-save"
        >
          <Select
            label="Rate"
            options={categories.map((one) => ({ value: one.category, label: one.label }))}
            value={category}
            onValueChange={setCategory}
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
