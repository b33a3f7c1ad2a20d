import {
  Badge,
  Button,
  Card,
  formatDateTime,
  Grid,
  Section,
  Select,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import {
  type InviteEarnSettings,
  type ProgrammeSettings,
  saveProgramme,
} from '../../../api/inviteEarn/inviteEarn';
import type { StillSo } from '../../../api/request';
import { needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { inviteEarnSettings } from '../queries';
import { RateForm } from './RateForm';
import type { SettingsWrite } from './useSettingsWrite';

const ON_OR_OFF = [
  { value: 'true', label: 'On' },
  { value: 'false', label: 'Off' },
];

const KINDS = {
  window: needed(whole),
  months: needed(whole),
  b2cHold: whole,
  c2cHold: whole,
  threshold: whole,
};

const asText = (value: number | null | undefined) => String(value ?? '');

interface Props {
  of: ProgrammeSettings;
  write: SettingsWrite;
}

/** One referral programme: who counts as referred, for how long it pays, and how much. */
export function ProgrammeCard({ of: { programme, config, rates }, write }: Props) {
  const accessUnknown = useActionsHeld();
  const partners = programme === 'BDP';
  const title = partners ? 'BDP Invite & Earn' : 'Consumer Invite & Earn';
  const form = useForm(
    {
      window: asText(config?.attribution_window_days),
      months: asText(config?.earning_period_months),
      b2cHold: asText(config?.b2c_qualification_hold_days),
      c2cHold: asText(config?.c2c_qualification_hold_days),
      threshold: asText(config?.fraud_review_daily_threshold),
      notifications: String(config?.notifications_enabled ?? true),
    },
    { of: { id: programme, name: title }, kinds: KINDS },
  );
  const active = config?.active ?? false;
  const configIn = ({ programmes }: InviteEarnSettings) =>
    programmes.find((one) => one.programme === programme)?.config;

  const save = write.with({
    form,
    // All fields go out, also those that a colleague has just changed.
    restsOn: asSeen(inviteEarnSettings, (settings) => {
      const { active: _, effective_from: __, ...rules } = configIn(settings) ?? {};
      return rules;
    }),
  });
  const saveRules = (still: StillSo) => {
    const { window, months, b2cHold, c2cHold, threshold, notifications } = form.values;
    return saveProgramme(
      {
        programme,
        attributionWindowDays: window,
        earningPeriodMonths: months,
        ...(!partners && {
          b2cQualificationHoldDays: b2cHold,
          c2cQualificationHoldDays: c2cHold,
        }),
        fraudReviewDailyThreshold: threshold.trim() || null,
        notificationsEnabled: notifications === 'true',
      },
      still,
    );
  };
  const running = { id: `${programme} active`, name: title };
  const turnOnOrOff = () =>
    write.run({
      of: running,
      restsOn: asSeen(inviteEarnSettings, (settings) => ({
        active: configIn(settings)?.active ?? false,
      })),
      send: (still) => saveProgramme({ programme, active: !active }, still),
    });

  return (
    <Card>
      <Section
        title={title}
        meta={<Badge tone={active ? 'healthy' : 'alert'}>{active ? 'Active' : 'Suspended'}</Badge>}
        description={config ? `Version from ${formatDateTime(config.effective_from)}` : undefined}
      >
        <SendForm
          of={save}
          onSend={() => save.run({ send: saveRules })}
          label="Save settings"
          ready={!accessUnknown && (partners || form.has('b2cHold', 'c2cHold'))}
          tone="success"
          spins
          beside={
            <>
              <Button
                variant="secondary"
                loading={write.busy}
                disabled={accessUnknown}
                onPress={turnOnOrOff}
              >
                {active ? 'Suspend programme' : 'Activate programme'}
              </Button>
              <Outcome of={write} about={running.id} tone="success" />
            </>
          }
        >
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
        </SendForm>
        <ThemedText variant="subheading">Rates by revenue category</ThemedText>
        <Stack gap={4}>
          {rates.map((rate) => (
            <RateForm key={rate.category} of={rate} programme={programme} write={write} />
          ))}
        </Stack>
      </Section>
    </Card>
  );
}
