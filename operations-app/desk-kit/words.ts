/**
 * How codes, ids and ages are written. The desks differ on purpose; each rule has its own name here,
 * and a desk uses the one that it is meant to.
 */

/** "waiting_customer" and "WAITING_CUSTOMER" keep their letters: only the underscores go. */
export const spacedCode = (code: string): string => code.replaceAll('_', ' ');

/** "PRICE_BANDS" is "price bands". */
export const lowerWords = (code: string): string => spacedCode(code).toLowerCase();

/** "NOT_REQUIRED" and "not_required" are "Not required". */
export function sentenceWords(code: string): string {
  const words = lowerWords(code);
  return words.slice(0, 1).toUpperCase() + words.slice(1);
}

/** "NOT_REQUIRED" is "Not required", while "not_required" keeps its small first letter. */
export const wordsFromSecondLetter = (code: string): string =>
  code.slice(0, 1) + lowerWords(code.slice(1));

/** "DIRECT_MAPPING" is "direct mapping"; a second underscore would stay. */
export const lowerPair = (code: string): string => code.toLowerCase().replace('_', ' ');

/** How orders, refunds, parcels and transfers are named where they have no number. */
export const lastEight = (id: string): string => id.slice(-8).toUpperCase();

/** The same for records that may lack the id. */
export const lastEightOrDash = (id: string | null | undefined): string =>
  id ? lastEight(id) : '—';

/** How support cases, risk cases and order lines are named. */
export const lastSix = (id: string): string => id.slice(-6).toUpperCase();

/** The order's reference as it was given, else its id. */
export function exactOrderReference(reference: unknown, fallback: unknown): string {
  if (typeof reference === 'string' && reference.trim()) return reference;
  return typeof fallback === 'string' && fallback ? fallback : 'Not recorded';
}

/** The parts of a line, as in "Kampala · 5 min"; those that are missing are left out. */
export const joined = (...parts: readonly (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

const MINUTE = 60_000;

const hoursAndMinutes = (minutes: number): string =>
  minutes < 60 ? `${minutes} min` : `${Math.floor(minutes / 60)} h ${minutes % 60} min`;

/**
 * How long something has been in its state, to the nearest minute.
 * @param now When the answer was made, or else read. A clock of its own would stand still: what a
 * component shows is computed again only when something that it was given has changed.
 */
export const since = (at: string, now: number): string =>
  hoursAndMinutes(Math.max(0, Math.round((now - Date.parse(at)) / MINUTE)));

/** An age in milliseconds, in full minutes; from two days on in full days. */
export function formatAge(milliseconds: number): string {
  const minutes = Math.max(0, Math.floor(milliseconds / MINUTE));
  const hours = Math.floor(minutes / 60);
  return hours < 48 ? hoursAndMinutes(minutes) : `${Math.floor(hours / 24)} days`;
}
