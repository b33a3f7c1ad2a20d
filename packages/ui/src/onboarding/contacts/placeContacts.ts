import type { ContactCalls } from './contactLineProps';

type Arguments<Call extends keyof ContactCalls> = Parameters<ContactCalls[Call]>;

/** The contacts of a company: a key names one of its places, without one its own are meant. */
export interface CompanyContactCalls {
  sendCode: (
    ...call: [...Arguments<'sendCode'>, placeKey?: string]
  ) => ReturnType<ContactCalls['sendCode']>;
  verify: (
    ...call: [...Arguments<'verify'>, placeKey?: string]
  ) => ReturnType<ContactCalls['verify']>;
}

/** The calls of one place's contact lines. */
export const contactCallsOf = (
  { sendCode, verify }: CompanyContactCalls,
  placeKey: string,
): ContactCalls => ({
  sendCode: (channel, value) => sendCode(channel, value, placeKey),
  verify: (channel, value, code) => verify(channel, value, code, placeKey),
});
