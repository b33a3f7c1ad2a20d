import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { settledReferral } from '../account/referralCapture';
import type { FormValues } from '../onboarding/form/formValues';

/** Begins an application, with the code of the referral link that the person came by. */
export async function startApplication(
  kind: string,
  data: FormValues = {},
): Promise<OnboardingApplication> {
  const { code } = await settledReferral();
  const isReferred = code && !Object.hasOwn(data, 'referralCode');
  return onboardingApi.start(kind, isReferred ? { ...data, referralCode: code } : data);
}
