import { Button, Card, requestKey, Section, TextInput } from '@vemora/ui';
import { grantReward, type RewardGrant } from '../../../api/customers/rewards';
import { decimal, needed, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { REWARDS_WRITE } from './rewardsWrite';

const EMPTY = { customerId: '', points: '', reason: '' };

/** Gives a customer points, or takes some away. */
export function GrantPoints() {
  const form = useForm(EMPTY, {
    kinds: { customerId: recordId, points: needed(decimal) },
    once: true,
  });
  const grant = useWrite({
    ...REWARDS_WRITE,
    form,
    send: async (kind: RewardGrant['kind'], { key }) => {
      const { customerId, reason } = form.touched;
      return grantReward({ customerId, kind, points: form.toSend('points'), reason }, key);
    },
    newKey: () => `g-${requestKey()}`,
  });
  return (
    <Card>
      <Section title="Adjust a customer's points (recorded, never edits history)">
        <SendForm
          of={grant}
          label="Adjust"
          byButtonOnly
          testID="rg-adjust"
          onSend={() => grant.run('ADJUSTMENT')}
          beside={
            <Button
              variant="secondary"
              testID="rg-bonus"
              disabled={!form.complete || grant.busy}
              onPress={() => grant.run('CAMPAIGN_BONUS')}
            >
              Campaign bonus
            </Button>
          }
        >
          <TextInput id="rg-customer" label="Customer id" {...form.field('customerId')} />
          <TextInput
            id="rg-points"
            label="Points (minus to take away)"
            {...form.field('points')}
            // Keyboards for numbers have no minus.
            keyboardType="numbers-and-punctuation"
          />
          <TextInput id="rg-reason" label="Reason" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
