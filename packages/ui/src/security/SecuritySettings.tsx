import { useContext } from 'react';
import { AppLockSettings } from './AppLockSettings';
import { LockMethodChooser } from './LockMethodChooser';
import { SecurityContext } from './securityContext';

/** How the application is locked: for the signed-in account, or else for this device. */
export function SecuritySettings() {
  const security = useContext(SecurityContext);
  return security ? <LockMethodChooser {...security} /> : <AppLockSettings />;
}
