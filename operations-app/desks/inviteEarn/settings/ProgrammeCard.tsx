import {
  Badge,
  Button,
  Card,
  formatDateTime,
  Grid,
  Row,
  Section,
  Select,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import {
  getInviteEarnSettings,
  type ProgrammeSettings,
  saveProgramme,
} from '../../../api/inviteEarn/inviteEarn';
import { whole } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useFreshCheck } from '../../../desk-kit/write/useFreshCheck';
import { inviteEarnSettings } from '../queries';
import { RateForm } from './RateForm';
import type { ChangeAt } from './useSettingsChange';

const ON_OR_OFF = [
  { value: 'true', label: 'On' },
  { value: 'false', label: 'Off' },
];

const KINDS = { window: whole, months: whole, b2cHold: whole, c2cHold: whole, threshold: whole };

const CHANGED =
  'Somebody has changed these settings meanwhile. Look at them as they are now, and save again.';

const asText = (value: number | null | undefined) => String(value ?? '');

interface Props {
  of: ProgrammeSettings;
  changeAt: ChangeAt;
}

/** One referral programme: who counts as referred, for how long it pays, and how much. */
export function ProgrammeCard({ of: { programme, config, rates }, changeAt }: Props) {
  const change = changeAt(programme);
  const checkFresh = useFreshCheck();
  const accessUnknown = useActionsHeld();
  const form = useForm(
    {
      window: asText(config?.attribution_window_days),
      months: asText(config?.earning_period_months),
      b2cHold: asText(config?.b2c_qualification_hold_days),
      c2cHold: asText(config?.c2c_qualification_hold_days),
      threshold: asText(config?.fraud_review_daily_threshold),
      notifications: String(config?.notifications_enabled ?? true),
    },
    { of: programme, kinds: KINDS },
  );
  const partners = programme === 'BDP';
  const active = config?.active ?? false;
  const held = accessUnknown || !form.readable;

  const save = async () => {
    const { window, months, b2cHold, c2cHold, threshold, notifications } = form.values;
    const saved = await change.run(async () => {
      // All fields go out, also those that a colleague has just changed.
      await checkFresh({
        read: inviteEarnSettings,
        readNow: getInviteEarnSettings,
        see: ({ programmes }) => programmes.find((one) => one.programme === programme)?.config,
        seen: config,
        changed: CHANGED,
      });
      return saveProgramme({
        programme,
        attributionWindowDays: window,
        earningPeriodMonths: months,
        ...(!partners && { b2cQualificationHoldDays: b2cHold, c2cQualificationHoldDays: c2cHold }),
        fraudReviewDailyThreshold: threshold.trim() || null,
        notificationsEnabled: notifications === 'true',
      });
    });
    if (saved) form.saved();
  };

  return (
    <Card>
      <Section
        title={partners ? 'BDP Invite & Earn' : 'Consumer Invite & Earn'}
        meta={<Badge tone={active ? 'healthy' : 'alert'}>{active ? 'Active' : 'Suspended'}</Badge>}
        description={config ? `Version from ${formatDateTime(config.effective_from)}` : undefined}
      >
        <SendOnEnter onSend={held || change.busy ? undefined : save}>
          <Grid minColumnWidth={260} maxColumns={3} style={{ alignItems: 'flex-end' }}>
            <TextInput label="Attribution window (days)" {...form.field('window')} />
            <TextInput
              label="Earning period from registration (months)"
              {...form.field('months')}
            />
            {!partners && (
              <TextInput
                label="B2C qualification hold after fulfilment (days)"
                {...form.field('b2cHold')}
              />
            )}
            {!partners && (
              <TextInput
                label="C2C qualification hold after fulfilment (days)"
                {...form.field('c2cHold')}
              />
            )}
            {partners && (
              <ThemedText tone="muted">
                BDP referrals qualify as soon as the referred party is live.
              </ThemedText>
            )}
            <TextInput
              label="Fraud review: referrals per referrer per day before review (empty = off)"
              {...form.field('threshold')}
            />
            <Select label="Notifications" options={ON_OR_OFF} {...form.choice('notifications')} />
          </Grid>
        </SendOnEnter>
        <Row wrap gap={2}>
          <Button loading={change.busy} disabled={held} onPress={save}>
            Save settings
          </Button>
          <Button
            variant="secondary"
            loading={change.busy}
            disabled={accessUnknown}
            onPress={() => change.run(() => saveProgramme({ programme, active: !active }))}
          >
            {active ? 'Suspend programme' : 'Activate programme'}
          </Button>
        </Row>
        <Outcome of={change} />
        <ThemedText variant="subheading">Rates by revenue category</ThemedText>
        <Stack gap={4}>
          {rates.map((rate) => (
            <RateForm key={rate.category} of={rate} programme={programme} changeAt={changeAt} />
          ))}
        </Stack>
      </Section>
    </Card>
  );
}
