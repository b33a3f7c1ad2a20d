import { trackedFetch, withDeadline } from '@vemora/ui';
import { getBaseUrl } from './serviceAccess';

const STEP_MS = 5_000;

/** Takes one device push token off the account that is signing out. */
export type PushTokenRemover = (deviceToken: string) => Promise<void>;

/**
 * Signs out at the service, as well as can be: first the device's push token, then the session. Never
 * fails. The account has already left the device, so the calls carry its token themselves.
 */
export async function endOperationsSession(
  token: string,
  unregisterPush: (remove: PushTokenRemover) => Promise<void>,
): Promise<void> {
  const baseUrl = getBaseUrl();
  const send = async (method: string, path: string, body?: object) => {
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
    const request = { method, headers, body: body && JSON.stringify(body) };
    await trackedFetch(baseUrl + path, request, { timeoutMs: STEP_MS });
  };
  const unregister = async () =>
    unregisterPush((deviceToken) =>
      send('DELETE', '/operations/push-token', { token: deviceToken }),
    );

  await withDeadline(unregister(), STEP_MS, 'The push token was not removed in time').catch(
    () => {},
  );
  await send('POST', '/auth/logout').catch(() => {});
}
