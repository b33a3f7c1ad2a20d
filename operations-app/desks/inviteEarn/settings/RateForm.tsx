import { Button, Row, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import {
  type CategoryCommission,
  type ReferralProgramme,
  setReferralRate,
} from '../../../api/inviteEarn/inviteEarn';
import { day, fraction } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { rateLine } from './rateWords';
import type { ChangeAt } from './useSettingsChange';

const NOTHING_TYPED = { rate: '', campaign: '', ends: '' };
const KINDS = { rate: fraction, ends: day };

interface Props {
  of: CategoryCommission;
  programme: ReferralProgramme;
  changeAt: ChangeAt;
}

/** What a programme pays on one kind of revenue, and its next rate. */
export function RateForm({ of: current, programme, changeAt }: Props) {
  const change = changeAt(`${programme} ${current.category}`);
  const accessUnknown = useActionsHeld();
  const form = useForm(NOTHING_TYPED, { kinds: KINDS });
  const held = accessUnknown || !form.readable || !form.values.rate.trim();
  const set = async () => {
    const effectiveTo = form.read('ends');
    const saved = await change.run(() =>
      setReferralRate({
        programme,
        revenueCategory: current.category,
        commissionRate: form.read('rate', ''),
        // Only a rate that ends is a campaign.
        ...(effectiveTo && { effectiveTo, campaignLabel: form.read('campaign') }),
      }),
    );
    if (saved) form.reset();
  };
  return (
    <Stack gap={2}>
      <ThemedText>{rateLine(current)}</ThemedText>
      <SendOnEnter onSend={held || change.busy ? undefined : set}>
        <Row wrap gap={2} align="flex-end">
          <View style={styles.field}>
            <TextInput label="New rate (fraction, 0.05 = 5%)" {...form.field('rate')} />
          </View>
          <View style={styles.field}>
            <TextInput label="Campaign name (time-bounded rate only)" {...form.field('campaign')} />
          </View>
          <View style={styles.field}>
            <TextInput label="Campaign ends (YYYY-MM-DD)" {...form.field('ends')} />
          </View>
          {/* Buttons keep to the top of a line by themselves. */}
          <View>
            <Button variant="secondary" loading={change.busy} disabled={held} onPress={set}>
              Set rate
            </Button>
          </View>
        </Row>
      </SendOnEnter>
      <Outcome of={change} />
    </Stack>
  );
}

const styles = StyleSheet.create({
  // As wide as "YYYY-MM-DD" needs, so that it isn't broken.
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
});
