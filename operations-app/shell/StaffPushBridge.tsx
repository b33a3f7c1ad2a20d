import type { NavigationContainerRefWithCurrent } from '@react-navigation/native';
import { useStaffPush } from '@vemora/ui';
import { useCallback } from 'react';
import { registerStaffPushToken } from '../api/workAlerts';
import { useAuth } from '../core/AuthProvider';
import { getAuthToken } from '../core/client';
import type { AppStackParams } from '../desk-kit/appStackParams';

interface Props {
  navigationRef: NavigationContainerRefWithCurrent<AppStackParams>;
}

/** Registers the device for a worker's alerts, and opens what a tapped one is about. */
export function StaffPushBridge({ navigationRef }: Props) {
  const { session } = useAuth();
  const token = session?.actorType === 'OPERATOR' ? session.token : undefined;

  // Each new function registers the device again, so there is one for each session.
  const register = useCallback(
    async (deviceToken: string) => {
      // Asking the device takes a while, in which the account may have changed.
      if (token && token === getAuthToken()) await registerStaffPushToken(deviceToken);
    },
    [token],
  );

  useStaffPush({
    signedIn: token !== undefined,
    register,
    onTarget: ({ type, id, open }) => {
      if (!token || token !== getAuthToken() || !navigationRef.isReady()) return;
      navigationRef.navigate('DeepLink', { type, id, mode: open });
    },
  });
  return null;
}
