import { useEffect, useEffectEvent } from 'react';
import { isOnline, onReconnected } from '../../offline/networkMonitor';
import { isInForeground, onForeground } from '../../platform/appActivity';
import type { ApplicantHomeProps } from '../applicantHome';
import { isWaiting } from '../applicationTables';
import { OwnRefusal } from '../useActions';
import { useApplicantHome } from '../useApplicantHome';

const CHECK_EVERY = 60_000;

/** What the home of delivery partners holds and does. It looks for news by itself while there may be some. */
export function useDeliveryHome({
  onApproved,
  onApplicationsChecked,
}: Pick<ApplicantHomeProps, 'onApproved' | 'onApplicationsChecked'>) {
  const home = useApplicantHome({
    onApproved: (answer) => {
      if (onApproved(answer) === false) {
        throw new OwnRefusal('Could not open your account. Sign out and sign in again.');
      }
    },
    onApplicationsChecked,
  });
  const { applications, check } = home;
  const isUnread = !applications;
  const waiting = !isUnread && isWaiting(applications);

  const checkNow = useEffectEvent(() => {
    check();
  });
  useEffect(
    () => (isUnread || waiting ? onReconnected(() => checkNow()) : undefined),
    [isUnread, waiting],
  );
  useEffect(() => {
    if (!waiting) return;
    const stopListening = onForeground(() => checkNow());
    const timer = setInterval(() => isOnline() && isInForeground() && checkNow(), CHECK_EVERY);
    return () => {
      stopListening();
      clearInterval(timer);
    };
  }, [waiting]);

  return { ...home, waiting };
}
