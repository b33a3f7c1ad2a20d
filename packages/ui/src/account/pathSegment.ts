const LONE_SURROGATE = /^[\uD800-\uDFFF]$/;

/** Half a character can't be encoded; it becomes the replacement character. */
const wellFormed = (text: string): string =>
  Array.from(text, (character) => (LONE_SURROGATE.test(character) ? '\uFFFD' : character)).join('');

/** Percent-encodes any text, one with a broken character too. */
export const encodeUriValue = (value: string | number | boolean): string =>
  encodeURIComponent(wellFormed(String(value)));

/**
 * A value as one segment of a request's path. Dots pass the encoding unchanged and would fold the
 * path into another one, and an empty value would shorten it, so these are refused.
 */
export function pathSegment(value: string | number): string {
  const text = String(value);
  if (text === '' || text === '.' || text === '..') throw new Error('This link is not valid.');
  return encodeUriValue(text);
}
