import { useState } from 'react';
import { appLockStatus, unlockWithDevice } from './appLock';
import { StepUpSheet, type StepUpSheetProps } from './StepUpSheet';
import type { SecretMethod } from './securityMethods';

interface Props {
  api: StepUpSheetProps['api'];
  method: SecretMethod;
  onUnlock: () => void;
  onSignOut?: () => void;
}

const passesDeviceCheck = async () =>
  (await appLockStatus()).enrolled && (await unlockWithDevice());

/** Opens the lock by the account's PIN or pattern, by a sent code, or else by the device's own lock. */
export function SecretUnlock({ api, method, onUnlock, onSignOut }: Props) {
  const [sheet, setSheet] = useState(0);

  const finish = async (met: boolean) => {
    if (met || (await passesDeviceCheck().catch(() => false))) onUnlock();
    // A sheet that waits for a code has no way back to the secret; a new one has.
    else setSheet((last) => last + 1);
  };
  return (
    <StepUpSheet
      key={sheet}
      api={api}
      action=""
      methods={[method, 'CODE']}
      onDone={finish}
      onSignOut={onSignOut}
    />
  );
}
