import { useEffect, useState } from 'react';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { useOneAtATime } from '../states/useOneAtATime';
import {
  type AppLockStatus,
  appLockStatus,
  isAppLockEnabled,
  openDeviceSecuritySettings,
  setAppLockEnabled,
  unlockWithDevice,
} from './appLock';

const readState = async () => ({ ...(await appLockStatus()), enabled: await isAppLockEnabled() });

/** Turns the device's screen lock on and off for the application, whoever is signed in. */
export function AppLockSettings() {
  const [state, setState] = useState<AppLockStatus & { enabled: boolean }>();
  const [failure, setFailure] = useState<string>();
  const { busy, run } = useOneAtATime();

  useEffect(() => {
    readState().then(setState, () => {});
  }, []);

  if (!state) return null;
  if (!state.supported) {
    return <ThemedText>App lock is available in the phone app, not in a browser.</ThemedText>;
  }

  const turnOn = () =>
    run(async () => {
      setFailure(undefined);
      const prompt = 'Confirm it is you to turn on app lock';
      if (!(await unlockWithDevice(prompt).catch(() => false))) {
        setFailure('App lock was not turned on.');
        return;
      }
      await setAppLockEnabled(true);
      setState(await readState());
    });
  const turnOff = () =>
    run(async () => {
      setFailure(undefined);
      await setAppLockEnabled(false);
      setState(await readState());
    });
  const setUpScreenLock = () =>
    run(async () => {
      await openDeviceSecuritySettings();
      setState(await readState());
    });

  return (
    <Stack gap={3}>
      <ThemedText variant="heading">App lock (this device)</ThemedText>
      <ThemedText tone="muted">
        Uses your phone's own screen lock — PIN, pattern, passcode, fingerprint or face. Vemora
        never sees it. This is separate from your Vemora sign-in.
      </ThemedText>
      {failure && <InlineAlert tone="alert">{failure}</InlineAlert>}
      {!state.enrolled ? (
        <Button disabled={busy} onPress={setUpScreenLock}>
          Set up a screen lock on this phone
        </Button>
      ) : state.enabled ? (
        <Button variant="secondary" disabled={busy} onPress={turnOff}>
          Turn off app lock
        </Button>
      ) : (
        <Button disabled={busy} onPress={turnOn}>
          Turn on app lock
        </Button>
      )}
    </Stack>
  );
}
