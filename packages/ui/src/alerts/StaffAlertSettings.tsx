import { useEffect, useEffectEvent, useState } from 'react';
import { enableStaffPush, type PushTokenCall, type StaffPushOutcome } from '../account/staffPush';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { mayHaveGoneThrough } from '../payments/mayHaveGoneThrough';
import { push } from '../platform/push';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';

/** One kind of alert, as the service lists it for a worker. */
export interface AlertPreference {
  category: string;
  label: string;
  enabled: boolean;
  /** Always on; it can't be switched. */
  essential: boolean;
}

export interface StaffAlertSettingsProps {
  load: () => Promise<AlertPreference[]>;
  /** Takes what changes, by category, and gives the whole list as it is now. */
  save: (changes: Record<string, boolean>) => Promise<AlertPreference[]>;
  /** Tells the service about this device's push token. */
  register: PushTokenCall;
}

const OUTCOME_TEXT: Record<StaffPushOutcome, string | undefined> = {
  subscribed: 'Alerts are on for this device.',
  unsupported:
    'This device or browser cannot receive push alerts. Your alerts still appear in the app.',
  'permission-denied':
    'Notifications are blocked for this app. Allow them in your phone settings to get alerts.',
  'not-asked': undefined,
  failed: 'Could not turn alerts on. Check your connection and try again.',
};

const NOT_IN_BUILD =
  'This version of the app was built without push alerts. Your alerts still appear in the app.';

const outcomeText = (outcome: StaffPushOutcome) =>
  outcome === 'failed' && !push.inBuild() ? NOT_IN_BUILD : OUTCOME_TEXT[outcome];

export function StaffAlertSettings({ load, save, register }: StaffAlertSettingsProps) {
  const [preferences, setPreferences] = useState<AlertPreference[]>();
  const [outcome, setOutcome] = useState<StaffPushOutcome>();
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();

  const read = (from: typeof load) =>
    from().then(
      (loaded) => {
        setPreferences(loaded);
        setError(undefined);
      },
      () => setError('Could not load your alert settings.'),
    );
  const readAtFirst = useEffectEvent(read);
  useEffect(() => {
    readAtFirst(load);
  }, [load]);

  const turnOn = () =>
    run(async () => setOutcome(await enableStaffPush(register, { prompt: true })));

  const toggle = ({ category, enabled }: AlertPreference) =>
    run(async () => {
      try {
        setPreferences(await save({ [category]: !enabled }));
        setError(undefined);
      } catch (failure) {
        setError(errorMessage(failure, 'Could not save.'));
        if (mayHaveGoneThrough(failure)) await load().then(setPreferences, () => {});
      }
    });

  const told = outcome && outcomeText(outcome);
  return (
    <Card testID="staff-alert-settings">
      <Stack gap={3}>
        <ThemedText variant="heading">Work alerts</ThemedText>
        <ThemedText tone="muted">
          Alerts open the exact order or task. The app itself always shows the current state, even
          if an alert is late or missed.
        </ThemedText>
        <Button variant="secondary" testID="staff-alerts-enable" disabled={busy} onPress={turnOn}>
          Turn on alerts on this device
        </Button>
        {told && (
          <InlineAlert tone={outcome === 'subscribed' ? 'info' : 'alert'}>{told}</InlineAlert>
        )}
        {error && (
          <InlineAlert
            tone="alert"
            action={
              preferences ? undefined : { label: 'Try again', onPress: () => run(() => read(load)) }
            }
          >
            {error}
          </InlineAlert>
        )}
        {preferences?.map((preference) =>
          preference.essential ? (
            <ThemedText
              key={preference.category}
              tone="muted"
              testID={`staff-alert-essential-${preference.category}`}
            >
              {`✓ ${preference.label} — always on (needed for your work)`}
            </ThemedText>
          ) : (
            <Button
              key={preference.category}
              variant="secondary"
              testID={`staff-alert-toggle-${preference.category}`}
              disabled={busy}
              onPress={() => toggle(preference)}
            >
              {`${preference.enabled ? '✓' : '✕'} ${preference.label}`}
            </Button>
          ),
        )}
      </Stack>
    </Card>
  );
}
