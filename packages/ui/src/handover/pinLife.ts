import { useCountdown } from '../account/authScreen/useCountdown';

type Time = string | null | undefined;

/** Whether a PIN with this end is still good; one without an end is. */
export const isAlive = (expiresAt: Time): boolean =>
  !expiresAt || Date.parse(expiresAt) > Date.now();

/** Whether a PIN's end has come, by the device's clock. An end that can't be read has. */
export function useExpired(expiresAt: Time): boolean {
  const secondsLeft = useCountdown(expiresAt ? Date.parse(expiresAt) || 0 : 0);
  return Boolean(expiresAt) && secondsLeft === 0;
}

/** "Valid until" with the time as this device writes it; nothing for a PIN without an end. */
export const validUntil = (expiresAt: Time): string =>
  expiresAt ? `Valid until ${new Date(expiresAt).toLocaleTimeString()}. ` : '';
