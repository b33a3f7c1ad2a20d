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

/** A plain decimal from 0 to 1. */
export const decimalRate = (text: string): boolean =>
  /^(\d+(\.\d+)?|\.\d+)$/.test(text.trim()) && Number(text) <= 1;

/** A plain decimal, or nothing. */
export const nonnegativeAmount = (text: string): boolean =>
  /^(\d+(\.\d+)?)?$/.test(text.trim()) && Number.isFinite(Number(text));
