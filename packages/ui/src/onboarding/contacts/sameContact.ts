import type { ContactState } from '../../account/onboardingRecords';
import type { ContactChannel } from '../../account/securitySettingsApi';

const COMPARED: Record<ContactChannel, (text: string) => string> = {
  EMAIL: (text) => text.trim().toLowerCase(),
  // However its digits are grouped. A number without its country isn't the same text yet.
  WHATSAPP: (text) => text.replace(/[^\d+]/g, ''),
};

/** Whether two texts name the same address or number. */
export const sameContact = (channel: ContactChannel, one: string, other: string): boolean =>
  COMPARED[channel](one) === COMPARED[channel](other);

/** Whether the saved contact is the one that is typed. */
export const isSavedContact = (
  channel: ContactChannel,
  state: ContactState | null | undefined,
  typed: string,
): state is ContactState =>
  Boolean(state && typed.trim()) && sameContact(channel, state?.value ?? '', typed);
