import { useEffect, useState } from 'react';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import {
  type AppLockStatus,
  appLockStatus,
  isAppLockEnabled,
  openDeviceSecuritySettings,
  setAppLockEnabled,
  unlockWithDevice,
} from '../../security/appLock';
import { useOneAtATime } from '../../states/useOneAtATime';
import { messageOf } from '../authScreen/messageOf';
import { Row, type RowProps } from './Row';
import { Divider } from './Section';
import { SettingSwitch } from './SettingSwitch';

interface LockState extends AppLockStatus {
  on: boolean;
}

const UNSUPPORTED: AppLockStatus = { supported: false, enrolled: false };

const readLock = async (): Promise<LockState> => ({
  ...(await appLockStatus().catch(() => UNSUPPORTED)),
  on: await isAppLockEnabled(),
});

/** Turns the device's own unlock on and off for the application. */
export function BiometricsRow() {
  const [lock, setLock] = useState<LockState>();
  const [failure, setFailure] = useState<string>();
  const { busy, run } = useOneAtATime();

  useEffect(() => {
    readLock().then(setLock);
  }, []);

  if (!lock) return null;

  const turn = (on: boolean) =>
    run(async () => {
      setFailure(undefined);
      const prompt = 'Confirm it is you to turn on biometric unlock';
      if (on && !(await unlockWithDevice(prompt).catch(() => false))) {
        setFailure(
          'Biometric unlock was not turned on (cancelled, not recognised, or temporarily locked). Try again later.',
        );
        return;
      }
      try {
        await setAppLockEnabled(on);
        setLock({ ...lock, on });
      } catch (error) {
        setFailure(messageOf(error));
      }
    });
  const setUp = () =>
    run(async () => {
      setFailure(undefined);
      await openDeviceSecuritySettings().catch(() => {});
      setLock(await readLock());
    });

  const state: Partial<RowProps> = !lock.supported
    ? {
        muted: true,
        subtitle: 'This device has no fingerprint, face or screen-lock support',
      }
    : lock.enrolled
      ? {
          subtitle: 'Unlock Vemora with your device',
          trailing: (
            <SettingSwitch
              label="Use biometrics to unlock Vemora"
              on={lock.on}
              disabled={busy}
              onChange={turn}
            />
          ),
        }
      : {
          subtitle: 'Set up a fingerprint, face or screen lock on this phone first',
          trailing: (
            <Button size="sm" variant="secondary" disabled={busy} onPress={setUp}>
              Set up
            </Button>
          ),
        };
  return (
    <>
      <Divider />
      <Row icon="fingerprint" title="Use biometrics" {...state} />
      {failure && <InlineAlert tone="alert">{failure}</InlineAlert>}
    </>
  );
}
