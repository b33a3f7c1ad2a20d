import type { ComponentType } from 'react';
import type { AppCode } from '../accountKit';
import { normalizeConsumerFullName, singleSpaced } from '../registrationRules';
import { GuidedForm } from './GuidedForm';
import { PlainForm } from './PlainForm';
import type { Registration } from './useRegistration';

/** What an application's registration form does in its own way. */
export interface RegistrationMode {
  Form: ComponentType<{ registration: Registration }>;
  /** The name as it is sent, or nothing when it can't be one. */
  readName: (typed: string) => string | undefined;
  /** Only loaded regions and districts count, and loading them has a deadline. */
  strictLocations: boolean;
  /** Districts are called that, and stand in alphabetical order. */
  namesDistricts: boolean;
  /** An error goes as soon as its text field changes; otherwise with the next attempt. */
  typingClearsErrors: boolean;
  /** A sign-up whose outcome is uncertain is settled by a new sign-in with Google. */
  settlesThroughGoogle: boolean;
}

const PLAIN: RegistrationMode = {
  Form: PlainForm,
  readName: (typed) => {
    const name = singleSpaced(typed);
    return name.length >= 2 ? name : undefined;
  },
  strictLocations: false,
  namesDistricts: false,
  typingClearsErrors: false,
  settlesThroughGoogle: false,
};

const GUIDED: RegistrationMode = {
  Form: GuidedForm,
  readName: normalizeConsumerFullName,
  strictLocations: true,
  namesDistricts: true,
  typingClearsErrors: true,
  settlesThroughGoogle: false,
};

const MODES: Record<AppCode, RegistrationMode> = {
  CUSTOMER: { ...GUIDED, settlesThroughGoogle: true },
  RIDER: GUIDED,
  MERCHANT: PLAIN,
  OPERATOR: PLAIN,
  PARTNER_ORG_USER: PLAIN,
  VEMORA_AGENT: PLAIN,
};

export const registrationMode = (app: AppCode): RegistrationMode => MODES[app];
