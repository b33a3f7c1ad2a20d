import { Card, formatDateTime, Grid, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type DeliveryOverview,
  type DeliveryServiceRule,
  saveDeliveryServiceRule,
} from '../../../api/network/deliveryRules';
import { whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lastSix } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { deliveryOverview, deliveryServiceRules } from '../queries';
import { overviewLines, ruleFor, rulesOf, serviceRuleWords } from './deliveryRuleWords';
import { isWithheld } from './isWithheld';

const ABOUT =
  'Standard is the only delivery service. A rule here sets the same-city time estimate customers see; orders from another city are estimated at 24 to 48 hours.';
const NO_RULE = 'No rule is set: customers see Standard delivery with no time estimate.';

/** The time estimates that customers see, and how deliveries keep to them. */
export function DeliveryServicesOpsPanel() {
  const rules = useRead(deliveryServiceRules);
  const overview = useRead(deliveryOverview);
  if (isWithheld(rules) && isWithheld(overview)) return null;
  return (
    <Card>
      <Section title="Delivery services" description={ABOUT}>
        <DeskRead of={rules} compact errorTitle="Could not load the delivery service rules.">
          {(list) => <Lines of={list.map(serviceRuleWords)} none={NO_RULE} />}
        </DeskRead>
        <ServiceRuleForm rules={rules.data} />
        {!isWithheld(overview) && (
          <Section title="Delivery overview">
            <DeskRead of={overview} compact errorTitle="Could not load the delivery overview.">
              {(answer) => <Overview of={answer} />}
            </DeskRead>
          </Section>
        )}
      </Section>
    </Card>
  );
}

const MINUTES = { preparation: whole, window: whole };

/** Its texts stay for the next city. */
function ServiceRuleForm({ rules }: { rules?: DeliveryServiceRule[] }) {
  const form = useForm({ cityId: '', preparation: '', window: '' }, { kinds: MINUTES });
  const { cityId } = form.values;
  const [now] = rulesOf(rules ?? [], cityId).sort((one, other) => other.version - one.version);
  // A new version replaces both: what nobody types stays as the city has it.
  const stored = {
    preparation: now?.default_preparation_minutes ?? undefined,
    window: now?.window_minutes ?? 60,
  };
  const minutes = (name: keyof typeof stored) => ({
    ...form.field(name),
    value: form.touched[name] ?? String(stored[name] ?? ''),
  });
  const toSend = (name: keyof typeof stored) =>
    form.touched[name] === undefined ? stored[name] : form.toSend(name);
  const save = useWrite({
    form,
    of: ruleFor(cityId),
    restsOn: asSeen(deliveryServiceRules, (all) => rulesOf(all, cityId)),
    send: (_, { still }) =>
      saveDeliveryServiceRule(
        {
          serviceType: 'STANDARD',
          cityId: form.toSend('cityId'),
          defaultPreparationMinutes: toSend('preparation'),
          windowMinutes: toSend('window'),
        },
        still,
      ),
    done: savedOrSubmitted({ saved: 'Saved as a new version.' }),
    failed: 'Could not save the rule.',
    refresh: ['delivery-service-rules'],
  });
  return (
    <SendForm of={save} label="Save as a new version" ready={rules !== undefined}>
      <Grid minColumnWidth={240} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
        <TextInput label="City id (empty = every city)" {...form.field('cityId')} />
        <TextInput
          label="Usual preparation when the merchant gave none (minutes)"
          {...minutes('preparation')}
        />
        <TextInput label="Estimate window (minutes)" {...minutes('window')} />
      </Grid>
    </SendForm>
  );
}

/** Of each list only the first are named. */
const NAMED = 10;

const Overview = ({ of: overview }: { of: DeliveryOverview }) => (
  <Stack gap={1}>
    {overviewLines(overview).map((line) => (
      <ThemedText key={line}>{line}</ThemedText>
    ))}
    {overview.late_against_estimate.slice(0, NAMED).map(({ order_id, estimated_by }) => (
      <ThemedText key={order_id} variant="bodySmall" tone="muted">
        {`Late: order ${lastSix(order_id)}, estimated by ${formatDateTime(estimated_by)}`}
      </ThemedText>
    ))}
    {overview.stale_deliveries.slice(0, NAMED).map((stale) => (
      <ThemedText key={stale.parcel_id} variant="bodySmall" tone="muted">
        {`No event: order ${lastSix(stale.order_id ?? '')} in ${stale.state} for ${stale.minutes_in_state} min`}
      </ThemedText>
    ))}
  </Stack>
);
