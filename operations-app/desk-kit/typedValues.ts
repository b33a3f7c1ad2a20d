/**
 * From what is typed into a form to what is sent. On the wire a field that is left out (undefined),
 * null, an empty text and 0 are four different things, so each form says which one a blank means.
 */

/** The trimmed text to send; a blank one is left out unless something else is said. */
export const textToSend = <Blank = undefined>(text: string, whenBlank?: Blank): string | Blank =>
  text.trim() || (whenBlank as Blank);

/** Whether a text has a least number of characters; blanks at its ends don't count. */
export const isLongEnough = (text: string, least: number): boolean => text.trim().length >= least;

/** What is typed between commas, trimmed, without the empty pieces. */
export const commaList = (text: string): string[] =>
  text
    .split(',')
    .map((piece) => piece.trim())
    .filter(Boolean);

/**
 * A phone number as it is dictated and copied, "+256 772 100-001", without what groups its digits, and without
 * the invisible marks that phones put around it. A text with letters is none, and only trimmed.
 */
export const plainPhone = (text: string): string =>
  /\p{L}/u.test(text) ? text.trim() : text.replace(/[\s\p{Cf}\p{Pd}]/gu, '');

/** What is looked for: lists show a record as "#VM-1006" or "Order VM-1006", and it is copied so. */
export const searchedFor = (text: string): string =>
  text.trim().replace(/^(order\s+(?=\S*\d))?#?/i, '');

/** A plain decimal from 0 to 1. */
export const decimalRate = (text: string): boolean =>
  /^(\d+(\.\d+)?|\.\d+)$/.test(text.trim()) && Number(text) <= 1;

/** A plain decimal, or nothing. */
export const nonnegativeAmount = (text: string): boolean =>
  /^(\d+(\.\d+)?)?$/.test(text.trim()) && Number.isFinite(Number(text));
