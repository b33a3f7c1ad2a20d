const PHRASES = [
  'app ?lock',
  'remove (the |my )?(app )?lock',
  'security settings',
  String.raw`my (pin|password|passcode|pattern)\b`,
  'pattern lock',
  'enable face|face ?id|face unlock',
  'lock (the |this |my )?app',
  'screen ?lock',
  '(set|change|add|use|enable|remove) (a |my |the )?(pin|pattern|passcode|password lock)',
  'fingerprint|biometric',
];

const APP_LOCK_REQUEST = new RegExp(String.raw`\b(${PHRASES.join('|')})`, 'i');

/** Whether a chat text asks about locking the application; that is answered here, never sent. */
export const isAppLockRequest = (text: string): boolean => APP_LOCK_REQUEST.test(text);

export const APP_LOCK_REPLY =
  "Choose how the app is locked: no lock, an app PIN, a pattern, or your phone's fingerprint, face or screen lock. Type a PIN only in the box below, never in the chat. I never see it:";
