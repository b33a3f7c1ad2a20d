import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { accountApi } from '../account/accountApi';
import { deviceInfo } from '../account/accountKit';
import { messageOf } from '../account/authScreen/messageOf';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import type { FormValues } from '../onboarding/form/formValues';
import type { ApplicantHomeProps } from './applicantHome';
import { withFirst, withReplaced } from './applicationList';
import { failureText } from './useActions';
import { useLatest } from './useLatest';
import { useStartApplication } from './useStartApplication';

type Options = Pick<ApplicantHomeProps, 'onApproved' | 'onApplicationsChecked'>;

/** What the home of applicants holds and does. */
export function useApplicantHome({ onApproved, onApplicationsChecked }: Options) {
  const [applications, setApplications] = useState<readonly OnboardingApplication[]>();
  const [error, setError] = useState<string>();
  const [starting, setStarting] = useState<string>();
  const [mayRetry, setMayRetry] = useState(false);
  const [checking, setChecking] = useState(false);
  const approved = useLatest(onApproved);
  const checked = useLatest(onApplicationsChecked);
  const startApplication = useStartApplication();

  // Two triggers can come before either is drawn.
  const inFlight = useRef<Promise<void>>(undefined);
  const beginning = useRef(false);
  const upgraded = useRef(false);
  /** Rises with every answer that changed one application. */
  const changes = useRef(0);

  const readApplications = async () => {
    // What changes while the list is on its way isn't in it: an application just begun would vanish.
    for (;;) {
      const before = changes.current;
      const mine = await onboardingApi.mine();
      if (before === changes.current) {
        setApplications(mine);
        checked.current?.();
        return;
      }
    }
  };

  const lookWhetherApproved = async () => {
    const answer = await accountApi.appSession(deviceInfo());
    if (!answer.upgraded) return readApplications();
    upgraded.current = true;
    approved.current(answer);
  };

  const check = async () => {
    if (inFlight.current || upgraded.current) return;
    setChecking(true);
    setError(undefined);
    inFlight.current = lookWhetherApproved().catch((failure) => {
      setError(failureText(failure, messageOf));
      setMayRetry(!upgraded.current);
    });
    await inFlight.current;
    inFlight.current = undefined;
    setChecking(false);
  };
  /** After what the applicant has changed: a check that is on its way may have looked before. */
  const checkAnew = async () => {
    await inFlight.current;
    await check();
  };
  const checkAtFirst = useEffectEvent(check);
  // Also when the home is shown again after it was covered, which is a new beginning.
  useEffect(() => {
    upgraded.current = false;
    checkAtFirst();
  }, []);

  const start = async (kind: string, data?: FormValues) => {
    if (beginning.current) return;
    beginning.current = true;
    setError(undefined);
    setStarting(kind);
    await startApplication(kind, data).then(
      (started) => {
        changes.current += 1;
        setApplications((current) => withFirst(started, current));
      },
      (failure) => setError(failureText(failure)),
    );
    beginning.current = false;
    setStarting(undefined);
  };

  const replace = (application: OnboardingApplication) => {
    changes.current += 1;
    setApplications((current) => withReplaced(application, current));
  };

  return {
    applications,
    error,
    starting,
    checking,
    check,
    checkAnew,
    /** Another try, where the applications could not be read yet. */
    retry: !applications && error && mayRetry ? check : undefined,
    start,
    replace,
  };
}
