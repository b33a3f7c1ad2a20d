import { sanitizePin } from '../security/sanitizePin';

const PREFIX = 'vemora-pin:v1:';

/** What to tell whoever scanned a code that doesn't do. */
export const PICKUP_QR_ERRORS = {
  NOT_VEMORA:
    'That is not a Vemora PIN code. Ask the customer to open the order in the Vemora app, or type the PIN.',
  WRONG_ORDER: 'That code is for a different order. Check the order, or type the PIN.',
  BAD_PIN: 'The code could not be read. Type the PIN instead.',
} as const;

export type PickupQrResult =
  { ok: true; pin: string } | { ok: false; reason: keyof typeof PICKUP_QR_ERRORS };

const refused = (reason: keyof typeof PICKUP_QR_ERRORS): PickupQrResult => ({ ok: false, reason });

export const encodePickupQr = (orderId: string, pin: string): string =>
  `${PREFIX}${orderId}:${pin}`;

/**
 * Reads a scanned text.
 *
 * @param orderId The order that is being handed over.
 * @param length How many digits its PIN has.
 */
export function decodePickupQr(text: string, orderId: string, length = 4): PickupQrResult {
  if (!text.startsWith(PREFIX)) return refused('NOT_VEMORA');
  const content = text.slice(PREFIX.length);
  // Order ids may have colons of their own.
  const end = content.lastIndexOf(':');
  if (end <= 0) return refused('NOT_VEMORA');
  if (content.slice(0, end) !== orderId) return refused('WRONG_ORDER');
  const pin = content.slice(end + 1);
  const readable = pin.length === length && sanitizePin(pin, length) === pin;
  return readable ? { ok: true, pin } : refused('BAD_PIN');
}
