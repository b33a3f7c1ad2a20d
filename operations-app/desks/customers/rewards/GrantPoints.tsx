import { Button, Card, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { grantReward, type RewardGrant } from '../../../api/customers/rewards';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { createGrantKeys } from './grantKeys';
import { useRewardsWrite } from './useRewardsWrite';

const EMPTY = { customerId: '', points: '', reason: '' };

/** Gives a customer points, or takes some away. */
export function GrantPoints() {
  const form = useForm(EMPTY, { kinds: { points: decimal } });
  const [keys] = useState(createGrantKeys);
  const grant = useRewardsWrite(async (kind: RewardGrant['kind']) => {
    const { customerId, reason } = form.touched;
    const one = { customerId, kind, points: form.read('points'), reason };
    await grantReward(one, keys.keyFor(one));
    keys.wentThrough(one);
  });
  const send = async (kind: RewardGrant['kind']) => {
    // An emptied form can't give the same points a second time.
    if (await grant.run(kind)) form.reset();
  };
  return (
    <Card>
      <Section title="Adjust a customer's points (recorded, never edits history)">
        <SendForm
          of={grant}
          label="Adjust"
          testID="rg-adjust"
          ready={form.readable}
          onSend={() => send('ADJUSTMENT')}
          beside={
            <Button
              variant="secondary"
              testID="rg-bonus"
              disabled={!form.readable || grant.busy}
              onPress={() => send('CAMPAIGN_BONUS')}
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
