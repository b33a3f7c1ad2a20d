import { Card, ChoiceButtons, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { type CommissionPolicy, saveAssetCommission } from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { atLeast, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { assetSettings } from '../queries';
import type { AssetDeskState } from '../queue/useAssetDesk';
import {
  CHANNELS,
  type Channel,
  channelLabel,
  commissionRate,
  currentPolicy,
  isFixedRate,
  policyLine,
} from './commissionRules';

interface Props {
  vertical: AssetVertical;
  terms: AssetDeskState['terms'];
  policies: readonly CommissionPolicy[];
  /** When the policies were read. */
  now: number;
}

const LEAST_REASON = 3;

/** The rate of each channel, and the change of those that aren't fixed. */
export function CommissionPanel({ vertical, terms, policies, now }: Props) {
  const [channel, setChannel] = useState<Channel>('B2C');
  const form = useForm(
    { rate: '', reason: '' },
    {
      of: { id: channel, name: `Commission of ${channelLabel(vertical, channel)}` },
      kinds: { rate: needed(commissionRate), reason: atLeast(LEAST_REASON) },
      once: true,
    },
  );
  const save = terms.with({
    form,
    restsOn: asSeen(assetSettings(vertical), ({ commissionPolicies }) =>
      commissionPolicies?.filter((one) => one.vertical === vertical && one.channel === channel),
    ),
  });
  const send = (still: StillSo) =>
    saveAssetCommission(
      vertical,
      {
        vertical,
        channel,
        commission_bps: form.toSend('rate'),
        reason: form.toSend('reason'),
      },
      still,
    );
  return (
    <Card testID="ops-asset-commission">
      <Stack gap={3}>
        <ThemedText variant="bodySmall" tone="muted">
          Commission by sales channel. The channel's own policy applies; a C2C rate never applies to
          B2C or B2B.
        </ThemedText>
        <Lines
          of={CHANNELS.map((one) =>
            policyLine(vertical, one, currentPolicy(policies, vertical, one, now)),
          )}
        />
        <ChoiceButtons
          label="Sales channel"
          options={CHANNELS.map((value) => ({ value, label: channelLabel(vertical, value) }))}
          value={channel}
          onValueChange={(next) => {
            terms.clear();
            setChannel(next);
          }}
        />
        {isFixedRate(vertical, channel) ? (
          <ThemedText>This rate is fixed platform policy and is not changed here.</ThemedText>
        ) : (
          <SendForm
            of={save}
            tone="success"
            label={`Save ${channel} rate`}
            onSend={() => save.run({ send })}
          >
            <TextInput label="New commission % for this channel" {...form.field('rate')} />
            <TextInput label="Reason for the change (required)" {...form.field('reason')} />
          </SendForm>
        )}
      </Stack>
    </Card>
  );
}
