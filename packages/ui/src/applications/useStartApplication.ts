import { useRef } from 'react';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { settledReferral } from '../account/referralCapture';
import type { FormValues } from '../onboarding/form/formValues';
import { mayHaveGoneThrough } from '../payments/mayHaveGoneThrough';
import { isEditable } from './applicationTables';

/** Begins an application, with the code of the referral link that the person came by. */
async function startApplication(kind: string, data: FormValues): Promise<OnboardingApplication> {
  const { code } = await settledReferral();
  const isReferred = code && !Object.hasOwn(data, 'referralCode');
  return onboardingApi.start(kind, isReferred ? { ...data, referralCode: code } : data);
}

const begunBefore = async (kind: string) =>
  (await onboardingApi.mine()).find(
    (application) => application.kind === kind.toUpperCase() && isEditable(application),
  );

/** Gives what begins an application. One whose answer got lost is found again, not begun twice. */
export function useStartApplication() {
  const unanswered = useRef<string>(undefined);
  return async (kind: string, data: FormValues = {}): Promise<OnboardingApplication> => {
    if (unanswered.current === kind) {
      const begun = await begunBefore(kind);
      unanswered.current = undefined;
      if (begun) return begun;
    }
    try {
      return await startApplication(kind, data);
    } catch (failure) {
      if (mayHaveGoneThrough(failure)) unanswered.current = kind;
      throw failure;
    }
  };
}
