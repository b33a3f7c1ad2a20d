import type { OnboardingApplication } from '../account/onboardingRecords';

type Applications = readonly OnboardingApplication[];

/** Puts an application first, in place of any older copy of it. */
export const withFirst = (application: OnboardingApplication, list: Applications = []) => [
  application,
  ...list.filter(({ applicationId }) => applicationId !== application.applicationId),
];

/** Puts a newer copy in its place. One that isn't in the list is dropped. */
export const withReplaced = (application: OnboardingApplication, list: Applications = []) =>
  list.map((one) => (one.applicationId === application.applicationId ? application : one));
