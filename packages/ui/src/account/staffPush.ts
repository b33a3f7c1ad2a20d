import { type NotificationTap, push } from '../platform/push';

/** What came of turning alerts on. */
export type StaffPushOutcome =
  | 'subscribed'
  /** An emulator or a browser. */
  | 'unsupported'
  | 'permission-denied'
  /** Permission is missing, and the person was not to be asked. */
  | 'not-asked'
  | 'failed';

/** Tells the service about this device's push token; fails when the service doesn't take it. */
export type PushTokenCall = (deviceToken: string) => Promise<unknown>;

/** Turns alerts on for this device. Only a failure to read or ask the permission escapes. */
export async function enableStaffPush(
  register: PushTokenCall,
  { prompt }: { /** Whether the person may be asked for permission now. */ prompt: boolean },
): Promise<StaffPushOutcome> {
  if (!push.isPhysicalDevice()) return 'unsupported';
  // Nobody should be asked to allow what the build can't do.
  if (!push.inBuild()) return 'failed';
  if (!(await push.permissionGranted())) {
    if (!prompt) return 'not-asked';
    if (!(await push.askPermission())) return 'permission-denied';
  }
  try {
    await register(await push.deviceToken());
    return 'subscribed';
  } catch {
    return 'failed';
  }
}

/** Turns alerts off for this device. Never fails and never asks for permission. */
export async function disableStaffPush(unregister: PushTokenCall): Promise<void> {
  try {
    if (!push.isPhysicalDevice() || !(await push.permissionGranted())) return;
    await unregister(await push.deviceToken());
  } catch {
    // A sign-out goes on without it.
  }
}

/**
 * Hands over the data of every notification that the person taps, until the returned operation ends it.
 *
 * @param replayLast Also hand over the tap that opened the application. Each tap then arrives once,
 *   whether the platform reports it as the last one, to the listener, or both.
 */
export function subscribeStaffNotificationTaps(
  onData: (data: NotificationTap['data']) => void,
  replayLast = false,
): () => void {
  let active = true;
  const seen = new Set<string>();

  const deliver = (tap: NotificationTap) => {
    if (!active) return;
    if (!replayLast) return onData(tap.data);
    const key = `${tap.notificationId}:${tap.actionId}`;
    if (seen.has(key)) return;
    seen.add(key);
    onData(tap.data);
    push.clearLastTap().catch(() => {});
  };

  const stopListening = push.onTap(deliver);
  if (replayLast) {
    push.lastTap().then(
      (tap) => tap && deliver(tap),
      () => {},
    );
  }
  return () => {
    active = false;
    stopListening();
  };
}
