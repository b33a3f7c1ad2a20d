import { ConfirmDialog, countWaitingMessages, withDeadline } from '@vemora/ui';
import { useState } from 'react';
import { useAuth } from '../../core/AuthProvider';
import { countOf } from '../../desk-kit/words';
import { ChromeButton } from './ChromeButton';

/** Nobody should have to wait for the device's storage before they may leave. */
const LONGEST_COUNT_MS = 2_000;

/** Signs out; where chat messages still wait, it says so first. */
export function SignOutButton() {
  const { logout } = useAuth();
  const [waiting, setWaiting] = useState(0);

  const signOut = async () => {
    const count = await withDeadline(countWaitingMessages(), LONGEST_COUNT_MS, '').catch(() => 0);
    if (count > 0) setWaiting(count);
    else logout();
  };
  return (
    <>
      <ChromeButton icon="sign-out" label="Sign out" onPress={signOut} />
      <ConfirmDialog
        open={waiting > 0}
        title={`${countOf(waiting, 'message')} not sent yet`}
        body="What you wrote stays on this device and is shown to nobody else. It goes out once you sign in here again and open the chat."
        confirmLabel="Sign out"
        onConfirm={logout}
        onCancel={() => setWaiting(0)}
      />
    </>
  );
}
