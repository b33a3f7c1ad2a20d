import type { ApplicationDraft } from '../onboarding/stored/applicationDraft';
import type { CompanyCalls } from './company/companyCalls';

interface Options {
  /** By what name the service knows the key of one of a company's places. */
  placeKey?: 'merchantKey' | 'facilityKey';
  /** Runs each call among the card's other writes. */
  guard?: <Answer>(call: () => Promise<Answer>) => Promise<Answer>;
}

/** What the fields of an application send at once. */
export function fieldCalls(
  draft: ApplicationDraft,
  { placeKey = 'merchantKey', guard = (call) => call() }: Options = {},
): CompanyCalls {
  const places = (key: string | undefined) =>
    placeKey === 'merchantKey' ? ([key] as const) : ([undefined, key] as const);
  return {
    sendCode: (channel, value, key) => guard(() => draft.sendCode(channel, value, ...places(key))),
    verify: (channel, value, code, key) =>
      guard(() => draft.verify(channel, value, code, ...places(key))),
    addPayout: (account, key) =>
      guard(() => draft.addPayout(key ? { ...account, [placeKey]: key } : { ...account })),
    removePayout: (accountId) => guard(() => draft.removePayout(accountId)),
  };
}
