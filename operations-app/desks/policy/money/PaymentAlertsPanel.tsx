import { useQuery } from '@tanstack/react-query';
import { Button, Card, Grid, InlineAlert, Section, Select, Stack, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  type PaymentAlertCheck,
  type PaymentAlertPolicy,
  setPaymentAlertPolicy,
} from '../../../api/policy/paymentAlerts';
import { atLeast, needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { paymentAlertCheck, paymentAlerts } from '../queries';
import { recordedWrite } from '../recordedWrite';

const ABOUT =
  'Finance is alerted when failed payment attempts in a window reach the number set here. Alerts only: no payment is blocked and no money moves.';

const PROVIDERS = [
  { value: '', label: 'All' },
  { value: 'MTN', label: 'MTN' },
  { value: 'AIRTEL', label: 'Airtel' },
] as const;
const STATES = [
  { value: 'off', label: 'Off' },
  { value: 'on', label: 'On' },
] as const;

const ALL = 'All providers';

const alertWords = (alert: PaymentAlertPolicy) =>
  `${alert.provider || ALL}: ${alert.failed_attempts_count} failures in ${alert.window_minutes} min · ${alert.enabled ? 'on' : 'off'}`;

const checkWords = (alert: PaymentAlertCheck['policies'][number]) =>
  `${alert.provider ?? ALL}: ${alert.failed} failed in ${alert.window_minutes} min (alert at ${alert.threshold})${alert.reached ? ' · reached' : ''}`;

type State = (typeof STATES)[number]['value'];

const FIRST_CHOICE = { provider: '' as (typeof PROVIDERS)[number]['value'] };
const KINDS = { window: needed(whole), failures: needed(whole), reason: atLeast(5) };

/** From how many failed payments on Finance is told. */
export function PaymentAlertsPanel() {
  const alerts = useRead(paymentAlerts);
  const chosen = useForm(FIRST_CHOICE);
  const { provider } = chosen.values;
  const ofProvider = (listed: readonly PaymentAlertPolicy[]) =>
    listed.find((alert) => (alert.provider ?? '') === provider);
  const form = useForm(
    {
      window: '',
      failures: '',
      // Or new numbers would switch an alert off by the way.
      state: (alerts.data && ofProvider(alerts.data)?.enabled ? 'on' : 'off') as State,
      reason: '',
    },
    { kinds: KINDS, once: ['reason'] },
  );
  const { window, failures, state, reason } = form.values;
  const save = useWrite({
    form: sentTogether(form, chosen),
    of: { id: provider, name: provider || ALL },
    ...recordedWrite,
    // The provider's alert as it is listed, which the new one replaces.
    restsOn: asSeen(paymentAlerts, ofProvider),
    send: (_, { still }) =>
      setPaymentAlertPolicy(
        {
          provider: provider || null,
          window_minutes: window.trim(),
          failed_attempts_count: failures.trim(),
          enabled: state === 'on',
          reason,
        },
        still,
      ),
    refresh: ['payment-alert-policies'],
  });
  return (
    <Card>
      <Section title="Payment failure alerts">
        <InlineAlert>{ABOUT}</InlineAlert>
        <DeskRead of={alerts} compact errorTitle="Couldn't load alerts">
          {(list) =>
            list.length === 0 ? (
              <InlineAlert tone="alert">No alert is set, so none is sent.</InlineAlert>
            ) : (
              <Lines of={list.map(alertWords)} />
            )
          }
        </DeskRead>
        <SendForm of={save} label="Save" ready={alerts.data !== undefined}>
          <Grid minColumnWidth={190} maxColumns={4} gap={2} style={{ alignItems: 'flex-end' }}>
            <Select label="Provider" options={PROVIDERS} {...chosen.choice('provider')} />
            <TextInput label="Window (minutes)" {...form.field('window')} />
            <TextInput label="Failed attempts" {...form.field('failures')} />
            <Select label="Alert" options={STATES} {...form.choice('state')} />
          </Grid>
          <TextInput label="Reason" {...form.field('reason')} />
        </SendForm>
        <AlertCheck />
      </Section>
    </Card>
  );
}

/** How near the payments of this moment are to each alert. */
function AlertCheck() {
  const check = useQuery(paymentAlertCheck);
  return (
    <Stack gap={1}>
      <Button
        size="sm"
        variant="secondary"
        style={styles.check}
        disabled={check.isFetching}
        onPress={() => check.refetch()}
      >
        Check now
      </Button>
      <FailedReadNotice of={check} compact title="Couldn't check the payments" />
      {check.data && (
        <Lines
          variant="bodySmall"
          tone="muted"
          of={check.data.policies.map(checkWords)}
          none="There is no alert to check."
        />
      )}
    </Stack>
  );
}

const styles = StyleSheet.create({ check: { alignSelf: 'flex-start' } });
