import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { errorMessage } from '../states/errorMessage';
import { spacing } from '../theme/tokens';
import { unlockWithDevice } from './appLock';
import { CouldNotOpen } from './CouldNotOpen';
import { LockableScreens } from './LockableScreens';
import { useBackgroundLock } from './useBackgroundLock';

/** Keeps the whole application behind the device's own screen lock, where that is turned on. */
export function AppLockGate({ children }: { children?: ReactNode }) {
  const { locked, open, tryAgain } = useBackgroundLock();
  // Nothing may start before it is known whether it may be seen.
  if (locked === undefined) return tryAgain ? <CouldNotOpen onTryAgain={tryAgain} /> : null;
  return (
    <LockableScreens lock={locked ? <DeviceUnlock onUnlock={open} /> : null}>
      {children}
    </LockableScreens>
  );
}

/** Asks the device at once, and again at each press. */
function DeviceUnlock({ onUnlock }: { onUnlock: () => void }) {
  const [failure, setFailure] = useState<string>();

  const unlock = async () => {
    setFailure(undefined);
    try {
      if (await unlockWithDevice()) onUnlock();
    } catch (error) {
      setFailure(errorMessage(error, 'Could not unlock.'));
    }
  };
  const unlockAtFirst = useEffectEvent(unlock);
  useEffect(() => {
    unlockAtFirst();
  }, []);

  return (
    <Card padding="lg" style={styles.card}>
      <ThemedText variant="heading">Vemora is locked</ThemedText>
      <ThemedText>Unlock with this device's screen lock.</ThemedText>
      {failure && <InlineAlert tone="alert">{failure}</InlineAlert>}
      <Button block onPress={unlock}>
        Unlock
      </Button>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { width: '92%', maxWidth: 360, gap: spacing(3) },
});
