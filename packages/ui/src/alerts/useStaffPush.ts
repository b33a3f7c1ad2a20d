import { useEffect } from 'react';
import {
  enableStaffPush,
  type PushTokenCall,
  subscribeStaffNotificationTaps,
} from '../account/staffPush';
import { type NotificationTarget, parseNotificationTarget } from './notificationTargets';

export interface StaffPushOptions {
  signedIn: boolean;
  /** Tells the service about this device. A new function registers the device again. */
  register: PushTokenCall;
  onTarget: (target: NotificationTarget) => void;
  /** Also report the tap that opened the application, and listen only while signed in. */
  replayLast?: boolean;
}

/** Keeps this device registered for alerts while a worker is signed in, and reports tapped ones. */
export function useStaffPush({
  signedIn,
  register,
  onTarget,
  replayLast = false,
}: StaffPushOptions): void {
  useEffect(() => {
    if (!signedIn) return;
    // Nobody asked for this, so nobody is asked for permission or told of a failure.
    enableStaffPush(register, { prompt: false }).catch(() => {});
  }, [signedIn, register]);

  const listening = signedIn || !replayLast;
  useEffect(() => {
    if (!listening) return;
    return subscribeStaffNotificationTaps((data) => {
      const target = parseNotificationTarget(data);
      if (target) onTarget(target);
    }, replayLast);
  }, [listening, replayLast, onTarget]);
}
