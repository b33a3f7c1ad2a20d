import { getOfflineStorage, scopedKey } from '../offline/storageSetup';

/** The ways to lock the application, in the order of choice. */
export const SECURITY_METHODS = [
  { code: 'NONE', label: 'No lock' },
  { code: 'APP_PIN', label: 'App PIN' },
  { code: 'APP_PATTERN', label: 'Pattern' },
  { code: 'DEVICE_FINGERPRINT', label: 'Fingerprint' },
  { code: 'DEVICE_FACE', label: 'Face' },
  { code: 'DEVICE_UNLOCK', label: "Phone's screen lock" },
] as const;

export type SecurityMethod = (typeof SECURITY_METHODS)[number]['code'];

/** The methods with a secret of their own, which the service checks. */
export type SecretMethod = 'APP_PIN' | 'APP_PATTERN';

export const isSecretMethod = (method: string | null | undefined): method is SecretMethod =>
  method === 'APP_PIN' || method === 'APP_PATTERN';

/** The shortest PIN, pattern or code. */
export const LEAST_LENGTH = 4;
/** The longest PIN or code. */
export const MOST_DIGITS = 6;

/** A pattern as the service knows it. */
export const patternSecret = (dots: string[]): string => dots.join('-');

/** The account's method as it was last known on this device, in whichever tab. The secret is never kept. */
const methodEntry = () => scopedKey('security', 'method');

/** What can't be noted, the service still knows. */
export const rememberMethod = (method: string): Promise<void> =>
  getOfflineStorage()
    .setItem(methodEntry(), method)
    .catch(() => {});

export const rememberedMethod = (): Promise<string | null> =>
  getOfflineStorage()
    .getItem(methodEntry())
    .catch(() => null);
