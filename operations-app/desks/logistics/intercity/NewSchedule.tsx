import { Card, Grid, Section, TextInput } from '@vemora/ui';
import { createIntercitySchedule } from '../../../api/logistics/intercityDepartures';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { NEW_SCHEDULE, newSchedule, SCHEDULE_FIELDS, SCHEDULE_KINDS } from './scheduleForm';

/** Adds a departure. What was typed stays for the next one, which often differs little. */
export function NewSchedule() {
  const form = useForm(NEW_SCHEDULE, { kinds: SCHEDULE_KINDS });
  const create = useLogisticsWrite({
    form,
    send: () => createIntercitySchedule(newSchedule(form)),
    done: 'Schedule created.',
  });
  return (
    <Card>
      <Section title="New schedule">
        <SendForm of={create} label="Create schedule">
          <Grid minColumnWidth={260} gap={2} style={{ alignItems: 'flex-end' }}>
            {SCHEDULE_FIELDS.map(([name, label]) => (
              <TextInput key={name} label={label} {...form.field(name)} />
            ))}
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
