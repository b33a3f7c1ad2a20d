import { Button, Row, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import {
  type CategoryCommission,
  type ReferralProgramme,
  setReferralRate,
} from '../../../api/inviteEarn/inviteEarn';
import { day, fraction, needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { inviteEarnSettings } from '../queries';
import { revenueCategory } from '../revenueCategories';
import { rateLine } from './rateWords';
import type { SettingsWrite } from './useSettingsWrite';

const NOTHING_TYPED = { rate: '', campaign: '', ends: '' };
const KINDS = { rate: needed(fraction), ends: day };

interface Props {
  of: CategoryCommission;
  programme: ReferralProgramme;
  write: SettingsWrite;
}

/** What a programme pays on one kind of revenue, and its next rate. */
export function RateForm({ of: current, programme, write }: Props) {
  const accessUnknown = useActionsHeld();
  const form = useForm(NOTHING_TYPED, {
    of: { id: `${programme} ${current.category}`, name: revenueCategory(current.category) },
    kinds: KINDS,
  });
  const change = write.with({
    form,
    restsOn: asSeen(inviteEarnSettings, ({ programmes }) => {
      const { rates = [] } = programmes.find((one) => one.programme === programme) ?? {};
      return rates.find(({ category }) => category === current.category);
    }),
  });
  const setRate = () =>
    change.run({
      send: (still) => {
        const effectiveTo = form.toSend('ends');
        return setReferralRate(
          {
            programme,
            revenueCategory: current.category,
            commissionRate: form.toSend('rate'),
            ...(effectiveTo && { effectiveTo, campaignLabel: form.toSend('campaign') }),
          },
          still,
        );
      },
    });
  // Without an end it would be a lasting rate.
  const endless = form.has('campaign') && !form.values.ends.trim();
  const held = accessUnknown || !form.complete || endless || form.isSent;
  return (
    <Stack gap={2}>
      <ThemedText>{rateLine(current)}</ThemedText>
      <SendOnEnter onSend={held || change.busy ? undefined : setRate}>
        <Row wrap gap={2} align="flex-end">
          <View style={styles.field}>
            <TextInput label="New rate (fraction, 0.05 = 5%)" {...form.field('rate')} />
          </View>
          <View style={styles.field}>
            <TextInput label="Campaign name (time-bounded rate only)" {...form.field('campaign')} />
          </View>
          <View style={styles.field}>
            <TextInput
              label="Campaign ends (YYYY-MM-DD)"
              {...form.field('ends')}
              {...(endless && { error: 'A campaign needs its end.' })}
            />
          </View>
          {/* Buttons keep to the top of a line by themselves. */}
          <View>
            <Button variant="secondary" loading={change.busy} disabled={held} onPress={setRate}>
              Set rate
            </Button>
          </View>
        </Row>
      </SendOnEnter>
      <Outcome of={change} untilTyped tone="success" />
    </Stack>
  );
}

const styles = StyleSheet.create({
  // As wide as "YYYY-MM-DD" needs, so that it isn't broken.
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 200 },
});
