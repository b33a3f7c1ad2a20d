import { Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type SecondPickupRule,
  type SecondPickupRuleChange,
  saveSecondPickupRule,
} from '../../../api/dispatch/dispatch';
import { tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { secondPickupRule } from '../queries';
import {
  distanceProblem,
  LONGEST_REASON,
  pickupRuleChange,
  pickupRuleHistory,
  SHORTEST_REASON,
} from './pickupRuleChange';

const WHAT_IT_DOES =
  'A delivery partner who already holds a delivery they have not picked up can add another only if its pickup is near their first pickup, or on the road from their first pickup to where that delivery goes. Someone holding nothing is not affected. On this desk you can still assign outside the rule after acknowledging it.';

/** The distances of the rule with the way to change them, and who changed them before. */
export function SecondPickupForm({ of: current }: { of: SecondPickupRule }) {
  const { rule, maxMeters } = current;
  const form = useForm(
    {
      radius: String(rule.firstPickupRadiusM),
      corridor: String(rule.routeCorridorM),
      reason: '',
    },
    { once: ['reason'] },
  );
  const save = useWrite({
    form,
    restsOn: asSeen(secondPickupRule, (now) => now.rule),
    send: (change: SecondPickupRuleChange, { still }) => saveSecondPickupRule(change, still),
    done: 'Saved. The change is in the action log.',
    failed: 'The rule was not saved.',
    refresh: ['second-pickup-rule'],
  });
  const change = pickupRuleChange(form.values, current);
  const distance = (name: 'radius' | 'corridor') => ({
    ...form.field(name),
    error: distanceProblem(form.values[name], maxMeters),
    keyboardType: 'number-pad' as const,
  });
  return (
    <Stack gap={3}>
      <ThemedText tone="muted">{WHAT_IT_DOES}</ThemedText>
      <SendForm
        of={save}
        // "Saved." stands until a distance is changed, also beside the reason for the next one.
        form={form.part(['radius', 'corridor'])}
        label="Save rule"
        ready={change !== undefined}
        onSend={() => change && save.run(change)}
        tone="success"
        spins
      >
        <TextInput
          label={`Near the first pickup: within this many meters (1-${maxMeters})`}
          {...distance('radius')}
        />
        <TextInput
          label={`On the route: within this many meters of the road (1-${maxMeters})`}
          {...distance('corridor')}
        />
        <TextInput
          label="Why you are changing this (recorded)"
          maxLength={LONGEST_REASON}
          {...form.field('reason')}
          error={tooShort(form.values.reason, SHORTEST_REASON)}
        />
      </SendForm>
      <Section title="Changes">
        {pickupRuleHistory(current).map((line) => (
          <ThemedText key={line} tone="muted">
            {line}
          </ThemedText>
        ))}
      </Section>
    </Stack>
  );
}
