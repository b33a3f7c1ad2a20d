import { Button, Grid, Row, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { kampalaPeriod, validRange } from '../../desk-kit/days';
import { day } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';

/** In days. */
export const LONGEST_PERIOD = 366;

interface Days {
  from: string;
  to: string;
}

interface Props {
  value: Days;
  onChange: (period: Days) => void;
}

const PRESETS = [7, 30];

/** The days of which the figures tell, both included. */
export function PeriodChoice({ value, onChange }: Props) {
  const form = useForm(value, { kinds: { from: day, to: day } });
  const typed = { from: form.read('from') ?? '', to: form.read('to') ?? '' };
  const [typing, setTyping] = useState(false);
  const show = (period: Days) => {
    form.reset();
    setTyping(false);
    onChange(period);
  };
  return (
    <>
      <Row wrap gap={2}>
        {PRESETS.map((days) => (
          <Button
            key={days}
            variant="secondary"
            size="sm"
            onPress={() => show(kampalaPeriod(days))}
          >
            {`Last ${days} days`}
          </Button>
        ))}
        <Button variant="secondary" size="sm" icon="calendar" onPress={() => setTyping(!typing)}>
          Choose dates
        </Button>
        <ThemedText variant="bodySmall" tone="muted">
          {`Showing ${value.from} to ${value.to} (Uganda time)`}
        </ThemedText>
      </Row>
      {typing && (
        <SendForm
          of={{ busy: false }}
          label="Show dates"
          ready={validRange(typed.from, typed.to, LONGEST_PERIOD)}
          onSend={() => show(typed)}
        >
          <Grid minColumnWidth={160} maxColumns={2}>
            <TextInput label="From (YYYY-MM-DD)" {...form.field('from')} />
            <TextInput label="To (YYYY-MM-DD)" {...form.field('to')} />
          </Grid>
        </SendForm>
      )}
    </>
  );
}
