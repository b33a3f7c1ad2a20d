import { defaultAddress } from './settings';

// Where the service is, and as whom we speak to it. One of each for the whole process.

let baseUrl = defaultAddress;
let token: string | null = null;
let person: string | null = null;
let accountRevision = 0;
let sessionRejected: (() => void) | null = null;

export const getBaseUrl = (): string => baseUrl;

/** Every later request, probe and file link uses the address. */
export function setBaseUrl(address: string): void {
  baseUrl = address;
}

const NAMES_A_HOST = /^\/[\t\r\n]*[/\\]/;

/** The full address of a file or an image that the service names by a path of its own. */
export function resolveApiUrl(address: string): string {
  if (!address.startsWith('/')) return address;
  // Where paths go to the page's own origin, two slashes would lead to another host.
  return !baseUrl && NAMES_A_HOST.test(address) ? `/.${address}` : baseUrl + address;
}

/** The bearer token; null while nobody is signed in. */
export const getAuthToken = (): string | null => token;

/**
 * @param newPerson Whose token it is, the same at every sign-in. Without it, what the device keeps belongs
 * to this token alone.
 */
export function setAuthToken(newToken: string | null, newPerson = newToken): void {
  if (newToken === token) return;
  token = newToken;
  person = newPerson;
  accountRevision += 1;
}

/**
 * To whom the things belong that the device keeps now; null while nobody is signed in. The same id at
 * another service is somebody else.
 */
export const getOwner = (): string | null => person && `${person}@${baseUrl}`;

/** Rises at every change of the token. */
export const getAccountRevision = (): number => accountRevision;

/** Gives a check that holds until the signed-in account changes in any way. */
export function captureSessionGuard(): () => boolean {
  const captured = accountRevision;
  return () => captured === accountRevision;
}

/** Sets what happens when the service no longer takes the token; null removes it. */
export function setSessionRejectedHandler(handler: (() => void) | null): void {
  sessionRejected = handler;
}

export const reportRejectedSession = (): void => sessionRejected?.();
