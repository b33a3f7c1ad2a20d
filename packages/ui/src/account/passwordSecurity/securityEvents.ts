/**
 * Turns the type of a security event into the sentence a person reads. The failed sign-in has a
 * constant of its own, which is also its key in the table, so the name and the label can't drift
 * apart.
 */
export const FAILED_SIGN_IN = 'SIGN_IN_FAILED';

export const SECURITY_EVENT_LABELS: Readonly<Record<string, string>> = {
  ACCOUNT_CREATED: 'Account created',
  SIGNED_IN: 'Signed in with password',
  SIGNED_IN_PASSKEY: 'Signed in with a passkey',
  [FAILED_SIGN_IN]: 'Failed sign-in attempt',
  PASSWORD_CHANGED: 'Password changed',
  PASSWORD_SET: 'Password set',
  PASSWORD_RESET: 'Password reset',
  PASSKEY_ADDED: 'Passkey added',
  PASSKEY_REMOVED: 'Passkey removed',
  SIGNED_IN_GOOGLE: 'Signed in with Google',
  GOOGLE_LINKED: 'Google account linked',
  GOOGLE_UNLINKED: 'Google account unlinked',
  TWO_STEP_ENABLED: 'Two-step verification turned on',
  TWO_STEP_DISABLED: 'Two-step verification turned off',
  SESSION_REVOKED: 'A device was signed out',
  OTHER_SESSIONS_REVOKED: 'All other devices were signed out',
  EMAIL_ADDED: 'Email address added',
  EMAIL_CHANGED: 'Email address changed',
  WHATSAPP_CHANGED: 'Phone number changed',
  WHATSAPP_ADDED: 'Phone number added',
  EMAIL_REMOVED: 'Email address removed',
  WHATSAPP_REMOVED: 'Phone number removed',
};

/**
 * The own-property test keeps a type such as 'toString' from finding what every object inherits.
 * Such a type, like one without an entry, becomes 'Security change'.
 */
export const securityEventLabel = (type: string): string =>
  (Object.hasOwn(SECURITY_EVENT_LABELS, type) && SECURITY_EVENT_LABELS[type]) || 'Security change';
