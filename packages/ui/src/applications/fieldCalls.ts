import { onboardingApi } from '../account/onboardingApi';
import type { CompanyCalls } from './company/companyCalls';
import type { ApplicationWrites } from './useApplicationWrites';

interface Options {
  /** By what name the service knows the key of one of a company's places. */
  placeKey?: 'merchantKey' | 'facilityKey';
  /** Runs each call among the card's other writes. */
  guard?: <Answer>(call: () => Promise<Answer>) => Promise<Answer>;
}

/** What the fields of an application send at once. A code or an account needs the form stored first. */
export function fieldCalls(
  applicationId: string,
  { saveThen, passOn }: Pick<ApplicationWrites, 'saveThen' | 'passOn'>,
  { placeKey = 'merchantKey', guard = (call) => call() }: Options = {},
): CompanyCalls {
  const places = (key: string | undefined) =>
    placeKey === 'merchantKey' ? ([key] as const) : ([undefined, key] as const);
  return {
    sendCode: (channel, value, key) =>
      guard(() =>
        saveThen(() =>
          onboardingApi.sendContactCode(applicationId, channel, value, ...places(key)),
        ),
      ),
    verify: (channel, value, code, key) =>
      guard(async () =>
        passOn(
          await onboardingApi.verifyContact(applicationId, channel, value, code, ...places(key)),
        ),
      ),
    addPayout: (account, key) =>
      guard(async () =>
        passOn(
          await saveThen(() =>
            onboardingApi.addPayout(applicationId, key ? { ...account, [placeKey]: key } : account),
          ),
        ),
      ),
    removePayout: (accountId) =>
      guard(async () => passOn(await onboardingApi.removePayout(applicationId, accountId))),
  };
}
