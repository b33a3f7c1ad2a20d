import { Card, Grid, Section, TextInput } from '@vemora/ui';
import {
  type DeliveryScheduleRule,
  saveDeliveryScheduleRule,
} from '../../../api/network/deliveryRules';
import { needed, whole, yesNo } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { deliveryScheduleRules } from '../queries';
import { ruleFor, rulesOf, scheduleRuleWords, timeOfDay } from './deliveryRuleWords';
import { isWithheld } from './isWithheld';

const ABOUT =
  'Customers can choose a delivery day and time from these slots at checkout. With no rule, they see only "As soon as possible" and "Tomorrow".';

/** When customers may have their orders delivered later. */
export function DeliveryScheduleOpsPanel() {
  const rules = useRead(deliveryScheduleRules);
  if (isWithheld(rules)) return null;
  return (
    <Card>
      <Section title="Scheduled delivery times" description={ABOUT}>
        <DeskRead of={rules} compact errorTitle="Could not load the scheduled delivery times.">
          {(list) => (
            <Lines
              of={list.map(scheduleRuleWords)}
              none="No rule is set: scheduling is not offered."
            />
          )}
        </DeskRead>
        <ScheduleRuleForm rules={rules.data} />
      </Section>
    </Card>
  );
}

const START = {
  cityId: '',
  daysAhead: '',
  slotMinutes: '',
  firstSlot: '',
  lastSlot: '',
  on: 'yes',
};
const KINDS = {
  daysAhead: whole,
  slotMinutes: whole,
  firstSlot: timeOfDay,
  lastSlot: timeOfDay,
  on: needed(yesNo),
};

/** Its texts stay for the next city. */
function ScheduleRuleForm({ rules }: { rules?: DeliveryScheduleRule[] }) {
  const form = useForm(START, { kinds: KINDS });
  const { cityId } = form.values;
  const save = useWrite({
    form,
    of: ruleFor(cityId),
    restsOn: asSeen(deliveryScheduleRules, (all) => rulesOf(all, cityId)),
    send: (_, { still }) =>
      saveDeliveryScheduleRule(
        {
          cityId: form.toSend('cityId'),
          daysAhead: form.toSend('daysAhead'),
          slotMinutes: form.toSend('slotMinutes'),
          firstSlotMinute: form.toSend('firstSlot'),
          lastSlotStartMinute: form.toSend('lastSlot'),
          active: form.toSend('on'),
        },
        still,
      ),
    done: savedOrSubmitted({ saved: 'Saved as a new version.' }),
    failed: 'Could not save the delivery times.',
    refresh: ['delivery-schedule-rules'],
  });
  return (
    <SendForm of={save} label="Save as a new version" ready={rules !== undefined}>
      <Grid minColumnWidth={240} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
        <TextInput label="City id (empty = every city)" {...form.field('cityId')} />
        <TextInput
          label="Days ahead customers can choose (0 = today only)"
          {...form.field('daysAhead')}
        />
        <TextInput label="Slot length (minutes)" {...form.field('slotMinutes')} />
        <TextInput label="First slot starts (HH:MM)" {...form.field('firstSlot')} />
        <TextInput label="Last slot starts (HH:MM)" {...form.field('lastSlot')} />
        <TextInput label="On (yes / no)" {...form.field('on')} />
      </Grid>
    </SendForm>
  );
}
