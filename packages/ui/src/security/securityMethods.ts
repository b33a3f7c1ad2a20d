import { captureStorage, getOfflineStorage } from '../offline/storageSetup';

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

/** The method that was last known on this device, whoever was signed in. The secret is never kept. */
const METHOD_ENTRY = 'vemora.security.method';

/** The account's own note: in a browser, others may have signed in beside it since. */
function ownEntries(): string[] {
  const { signedIn, key } = captureStorage();
  return signedIn ? [key('security', 'method')] : [];
}

/** What can't be noted, the service still knows. */
export async function rememberMethod(method: string): Promise<void> {
  const store = getOfflineStorage();
  const entries = [...ownEntries(), METHOD_ENTRY];
  await Promise.allSettled(entries.map(async (entry) => store.setItem(entry, method)));
}

/**
 * The method that was last noted for the account, in whichever tab.
 * @param known What this tab knows, where there is no such note. Without it, that of the device counts.
 */
export async function rememberedMethod(known?: string): Promise<string | undefined> {
  const store = getOfflineStorage();
  const entries = known ? ownEntries() : [...ownEntries(), METHOD_ENTRY];
  const noted = await Promise.all(
    entries.map(async (entry) => store.getItem(entry).catch(() => null)),
  );
  return noted.find(Boolean) ?? known;
}
