import type { Tone } from '@vemora/ui';

/**
 * How codes, ids and ages are written. The desks differ on purpose: take the rule that yours is meant to use.
 *
 *                         | IN_THE_QUEUE | in_the_queue |
 * spacedCode              | IN THE QUEUE | in the queue |
 * lowerCode               | in the queue | in the queue |
 * lowerCodeFirstGap       | in the_queue | in the_queue |
 * sentenceCode            | In the queue | In the queue |
 * sentenceCodeFirstKept   | In the queue | in the queue |
 *
 * `codeLabels` has labels for some codes and one of these rules for the rest; `codeMarks` has badges.
 * New codes come with every release of the service: never look one up in a plain table. Titles and modules of
 * workers are written by `workLabel`, the keys of a record nobody knows in advance by `labelOf`.
 *
 * What the service left out is written as a dash.
 */

/** A text or figure as it stands: `${orDash(weight)} kg`. */
export const orDash = (value: string | number | null | undefined): string =>
  value === undefined || value === null || Number.isNaN(value) ? '—' : String(value);

const ofKnown =
  <Value extends string | number>(write: (value: Value) => string) =>
  (value: Value | null | undefined): string =>
    value === undefined || value === null || Number.isNaN(value) ? orDash(value) : write(value);

export const spacedCode = ofKnown((code: string) => code.replaceAll('_', ' '));

export const lowerCode = ofKnown((code: string) => spacedCode(code).toLowerCase());

export const lowerCodeFirstGap = ofKnown((code: string) => code.toLowerCase().replace('_', ' '));

export const sentenceCode = ofKnown((code: string) => {
  const words = lowerCode(code);
  return words.slice(0, 1).toUpperCase() + words.slice(1);
});

export const sentenceCodeFirstKept = ofKnown(
  (code: string) => code.slice(0, 1) + lowerCode(code.slice(1)),
);

/** @param unknown Writes a code that has no label. */
export function codeLabels(
  table: Readonly<Record<string, string>>,
  unknown: (code: string) => string = lowerCode,
): (code: string | null | undefined) => string {
  const known = new Map(Object.entries(table));
  return ofKnown((code: string) => known.get(code) ?? unknown(code));
}

export interface CodeMark {
  label: string;
  tone: Tone;
}

/** The badge of a code; one that the table doesn't know has its own words and no colour. */
export function codeMarks(
  table: Readonly<Record<string, CodeMark>>,
): (code: string | null | undefined) => CodeMark {
  const known = new Map(Object.entries(table));
  return (code) => known.get(code ?? '') ?? { label: sentenceCode(code), tone: 'neutral' };
}

/** The same labels as choices: `options={optionsOf(STATES)}`. */
export const optionsOf = (table: Readonly<Record<string, string>>) =>
  Object.entries(table).map(([value, label]) => ({ value, label }));

/** A figure with so many decimals, also where it comes as a text. */
export const withDecimals = (figure: number | string | null | undefined, places: number): string =>
  ofKnown((known: number | string) => Number(known).toFixed(places))(figure);

/** "1 order", "2 orders". */
export const countOf = (count: number | null | undefined, one: string): string =>
  `${orDash(count)} ${one}${count === 1 ? '' : 's'}`;

/** Counts together. The service may send them as texts, and "+" would join these to "32". */
export const sumOf = (counts: readonly (number | string | null | undefined)[]): number =>
  counts.reduce<number>((sum, count) => sum + Number(count ?? 0), 0);

/** How orders, refunds, parcels and transfers are named where they have no number. */
export const lastEight = ofKnown((id: string) => id.slice(-8).toUpperCase());

/** The same for records that may lack the id. */
export const lastEightOrDash = (id: string | null | undefined): string =>
  id ? lastEight(id) : '—';

/** How support cases, risk cases and order lines are named. */
export const lastSix = ofKnown((id: string) => id.slice(-6).toUpperCase());

/** The order's reference as it was given, else its id. */
export function exactOrderReference(reference: unknown, fallback: unknown): string {
  if (typeof reference === 'string' && reference.trim()) return reference;
  return typeof fallback === 'string' && fallback ? fallback : 'Not recorded';
}

/** How runs, and the people of release statistics, are named. */
export const firstEight = ofKnown((id: string) => id.slice(0, 8));

/** A label with a dot in front while it is the chosen one. */
export const dotted = (label: string, chosen: boolean): string => (chosen ? `• ${label}` : label);

/** Nothing is known: neither a value nor a text came. Zero and "no" are something. */
export const isMissing = (value: unknown): value is undefined | null | '' =>
  value === undefined || value === null || value === '';

/** The parts of a line, as in "Kampala · 5 min"; those that are missing are left out. */
export const joined = (...parts: readonly (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

/** Keeps "2026-10" or "->" on one line: a browser breaks it after the hyphen unless a word joiner follows. */
export const unbroken = (text: string): string => text.replaceAll('-', '-\u2060');

/** A moment as the service's own clock tells it, in UTC: "2025-03-03 10:15". */
export const serviceMinute = ofKnown((at: string) => at.slice(0, 16).replace('T', ' '));

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A time of day from its minutes after midnight: "08:30". */
export const clockWords = ofKnown(
  (minutes: number) => `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`,
);

const MINUTE = 60_000;

const hoursAndMinutes = ofKnown((minutes: number) =>
  minutes < 60 ? `${minutes} min` : `${Math.floor(minutes / 60)} h ${minutes % 60} min`,
);

/**
 * How long something has been in its state, to the nearest minute.
 * @param now When the answer was made, or else read. A clock of its own would stand still: what a
 * component shows is computed again only when something that it was given has changed.
 */
export const since = (at: string | null | undefined, now: number): string =>
  hoursAndMinutes(Math.max(0, Math.round((now - Date.parse(at ?? '')) / MINUTE)));

/** An age in milliseconds, in full minutes; from two days on in full days. */
export const formatAge = ofKnown((milliseconds: number) => {
  const minutes = Math.max(0, Math.floor(milliseconds / MINUTE));
  const hours = Math.floor(minutes / 60);
  return hours < 48 ? hoursAndMinutes(minutes) : `${Math.floor(hours / 24)} days`;
});

/** A fraction as a percentage: "0.07" is 7. The text is moved by its exponent, as 0.07 × 100 is not 7. */
export const percentOf = (fraction: string | number): number =>
  Number(`${String(fraction).trim()}e2`);
