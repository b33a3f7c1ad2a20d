import { useEffect, useRef, useState } from 'react';
import { onBackground } from '../platform/appActivity';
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
  /** Since the last proof was sent. Whoever comes back may be somebody else. */
  const wasLeft = useRef(false);
  useEffect(
    () =>
      onBackground(() => {
        wasLeft.current = true;
      }),
    [],
  );
  const stepUp: typeof api.stepUp = (proof) => {
    wasLeft.current = false;
    return api.stepUp(proof);
  };

  const finish = async (met: boolean) => {
    if (met ? !wasLeft.current : await passesDeviceCheck().catch(() => false)) onUnlock();
    // A sheet that waits for a code has no way back to the secret; a new one has.
    else setSheet((last) => last + 1);
  };
  return (
    <StepUpSheet
      key={sheet}
      api={{ ...api, stepUp }}
      action=""
      methods={[method, 'CODE']}
      onDone={finish}
      onSignOut={onSignOut}
    />
  );
}
