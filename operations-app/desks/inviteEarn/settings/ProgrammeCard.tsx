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
import { needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { inviteEarnSettings } from '../queries';
import { RateForm } from './RateForm';
import { SETTINGS_WRITE } from './settingsWrite';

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
}

/** One referral programme: who counts as referred, for how long it pays, and how much. */
export function ProgrammeCard({ of: { programme, config, rates } }: Props) {
  const accessUnknown = useActionsHeld();
  const partners = programme === 'BDP';
  const title = partners ? 'BDP Invite & Earn' : 'Consumer Invite & Earn';
  const of = { id: programme, name: title };
  const form = useForm(
    {
      window: asText(config?.attribution_window_days),
      months: asText(config?.earning_period_months),
      b2cHold: asText(config?.b2c_qualification_hold_days),
      c2cHold: asText(config?.c2c_qualification_hold_days),
      threshold: asText(config?.fraud_review_daily_threshold),
      notifications: String(config?.notifications_enabled ?? true),
    },
    { of, kinds: KINDS },
  );
  const active = config?.active ?? false;
  const configIn = ({ programmes }: InviteEarnSettings) =>
    programmes.find((one) => one.programme === programme)?.config;

  const save = useWrite({
    ...SETTINGS_WRITE,
    form,
    // All fields go out, also those that a colleague has just changed.
    restsOn: asSeen(inviteEarnSettings, (settings) => {
      const { active: _, effective_from: __, ...rules } = configIn(settings) ?? {};
      return rules;
    }),
    send: (_, { still }) => {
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
    },
  });
  const turnOnOrOff = useWrite({
    ...SETTINGS_WRITE,
    of,
    restsOn: asSeen(inviteEarnSettings, (settings) => ({
      active: configIn(settings)?.active ?? false,
    })),
    send: (_, { still }) => saveProgramme({ programme, active: !active }, still),
    done: `The programme is ${active ? 'suspended' : 'active'}.`,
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
          label="Save settings"
          ready={!accessUnknown && (partners || form.has('b2cHold', 'c2cHold'))}
          tone="success"
          spins
          beside={
            <Button
              variant="secondary"
              loading={turnOnOrOff.busy}
              disabled={accessUnknown}
              onPress={() => turnOnOrOff.run()}
            >
              {active ? 'Suspend programme' : 'Activate programme'}
            </Button>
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
            <RateForm key={rate.category} of={rate} programme={programme} />
          ))}
        </Stack>
      </Section>
    </Card>
  );
}
