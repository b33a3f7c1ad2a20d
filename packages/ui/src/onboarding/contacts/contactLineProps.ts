import type { ContactState } from '../../account/onboardingRecords';
import type { ContactChannel } from '../../account/securitySettingsApi';

/** How a form reaches the service with a contact. */
export interface ContactCalls {
  /** Sends a six-digit code to an e-mail address. */
  sendCode: (
    channel: ContactChannel,
    value: string,
  ) => Promise<{ resendAfterSeconds?: number | null }>;
  /**
   * Settles once the service took the code. A phone number needs none: it is saved with an empty one. The
   * host then hands down the new `state`.
   */
  verify: (channel: ContactChannel, value: string, code: string) => Promise<unknown>;
}

export interface ContactLineProps extends ContactCalls {
  label: string;
  value: string;
  /** For a host that saves the contact with its form. Without it the line saves a phone number itself. */
  onChange?: (text: string) => void;
  /** What the service holds. */
  state?: ContactState | null;
  testID: string;
}
