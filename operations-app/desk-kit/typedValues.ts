/**
 * From what is typed into a form to what is sent. On the wire a field that is left out (undefined),
 * null, an empty text and 0 are four different things, so each form says which one a blank means.
 */

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)$/;

/** A typed number; what can't be read as one is told apart from nothing at all. */
export function typedNumber(text: string): number | 'blank' | 'invalid' {
  const typed = text.trim();
  if (!typed) return 'blank';
  return DECIMAL.test(typed) ? Number(typed) : 'invalid';
}

/**
 * The number to send. An invalid one goes as null, which the service refuses; where null means
 * something to it, hold the button while `typedNumber` says "invalid".
 */
export function numberToSend<Blank>(text: string, whenBlank: Blank): number | Blank | null {
  const typed = typedNumber(text);
  if (typed === 'blank') return whenBlank;
  return typed === 'invalid' ? null : typed;
}

/** The trimmed text to send; a blank one is left out unless something else is said. */
export const textToSend = <Blank = undefined>(text: string, whenBlank?: Blank): string | Blank =>
  text.trim() || (whenBlank as Blank);

/** What is typed between commas, trimmed, without the empty pieces. */
export const commaList = (text: string): string[] =>
  text
    .split(',')
    .map((piece) => piece.trim())
    .filter(Boolean);

/** A plain decimal from 0 to 1. */
export const decimalRate = (text: string): boolean =>
  /^(\d+(\.\d+)?|\.\d+)$/.test(text.trim()) && Number(text) <= 1;

/** A plain decimal, or nothing. */
export const nonnegativeAmount = (text: string): boolean =>
  /^(\d+(\.\d+)?)?$/.test(text.trim()) && Number.isFinite(Number(text));
