import type { TextInputProps } from '@vemora/ui';
import { validDay } from '../days';
import { commaList, decimalRate, isLongEnough, plainPhone } from '../typedValues';

/** What a typed text must be. It is blank, readable, or it isn't: then its field says so. */
export interface Kind<Value> {
  /** The value of a trimmed text that isn't blank; undefined where it can't be read as one. */
  read: (text: string) => Value | undefined;
  /** What the field says of a text that can't be read. */
  says: string;
  keyboard?: TextInputProps['keyboardType'];
  /** What becomes of the text while it is typed. */
  whileTyping?: (text: string) => string;
  /** The form isn't complete without it. */
  needed?: true;
}

export type Needed<Value> = Kind<Value> & { needed: true };

/** Any text, where it must be there or have a length. */
export const text: Kind<string> = { read: String, says: '' };

/** For what must not be blank: `{ reason: needed(), days: needed(whole) }`. */
export function needed(): Needed<string>;
export function needed<Value>(kind: Kind<Value>): Needed<Value>;
export function needed(kind: Kind<unknown> = text): Needed<unknown> {
  return { ...kind, needed: true };
}

/** A text of a least length, such as a reason; it is needed. */
export const atLeast = (characters: number): Needed<string> =>
  needed({
    read: (typed) => (typed.length >= characters ? typed : undefined),
    says: `At least ${characters} characters.`,
  });

/** What a field says whose text is typed, but still too short for a button. */
export const tooShort = (typed: string, characters: number): string | undefined =>
  typed.trim() && !isLongEnough(typed, characters) ? atLeast(characters).says : undefined;

const matching =
  <Value>(pattern: RegExp, convert: (text: string) => Value) =>
  (text: string): Value | undefined =>
    pattern.test(text) ? convert(text) : undefined;

/** A number with or without a sign and a point. */
export const decimal: Kind<number> = {
  read: matching(/^[+-]?(\d+\.?\d*|\.\d+)$/, Number),
  says: 'Enter a number.',
  keyboard: 'decimal-pad',
};

/** A number that is not below 0. */
export const amount: Kind<number> = {
  read: matching(/^(\d+\.?\d*|\.\d+)$/, Number),
  says: 'Enter a number, 0 or above.',
  keyboard: 'decimal-pad',
};

/** The same, sent as it was typed: the service reads money from texts. */
export const amountText: Kind<string> = {
  read: matching(/^(\d+(\.\d+)?|\.\d+)$/, String),
  says: 'Enter an amount.',
  keyboard: 'decimal-pad',
};

/** A weight, size or other number that isn't below 0, sent as it was typed. */
export const numberText: Kind<string> = { ...amountText, says: amount.says };

/** Digits only. */
export const whole: Kind<number> = {
  read: matching(/^\d{1,15}$/, Number),
  says: 'Enter a whole number.',
  keyboard: 'number-pad',
};

/** Digits only, and not 0. */
export const count: Kind<number> = {
  read: matching(/^0*[1-9]\d{0,14}$/, Number),
  says: 'Enter a whole number above 0.',
  keyboard: 'number-pad',
};

/** "HH:MM", sent as it was typed. */
export const clockTime: Kind<string> = {
  read: matching(/^([01]\d|2[0-3]):[0-5]\d$/, String),
  says: 'Enter a time as HH:MM.',
};

/** "YYYY-MM-DD", sent as it was typed. */
export const day: Kind<string> = {
  read: (text) => (validDay(text) ? text : undefined),
  says: 'Enter a day as YYYY-MM-DD.',
};

/** A moment that is the same everywhere, such as "2026-12-01T00:00+03:00", sent as it was typed. */
export const zonedTime: Kind<string> = {
  read: (text) =>
    /T([01]\d|2[0-3]):[0-5]\d(:[0-5]\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)$/i.test(text) &&
    validDay(text.slice(0, 10)) &&
    !Number.isNaN(Date.parse(text))
      ? text
      : undefined,
  says: 'Enter a day, time and zone, such as 2026-12-01T00:00+03:00.',
};

/** A part of one, such as 0.15 for 15%, sent as it was typed. */
export const fraction: Kind<string> = {
  read: (text) => (decimalRate(text) ? text : undefined),
  says: 'Enter a number from 0 to 1.',
  keyboard: 'decimal-pad',
};

/** "yes" or "no", in any case. */
export const yesNo: Kind<boolean> = {
  read: matching(/^(yes|no)$/i, (text) => text.toLowerCase() === 'yes'),
  says: 'Enter yes or no.',
};

export const json: Kind<unknown> = {
  read: (text) => {
    try {
      return JSON.parse(text);
    } catch {
      return undefined;
    }
  },
  says: 'This is not valid JSON.',
};

/** A code: it turns into capitals while it is typed. */
export const capitals: Kind<string> = {
  read: String,
  says: '',
  whileTyping: (text) => text.toUpperCase(),
};

/** An id. It is mostly copied, and goes without the blank that comes along at its end. */
export const recordId: Kind<string> = {
  read: String,
  says: '',
  whileTyping: (typed) => typed.trim(),
};

/** A phone number. It is dictated and copied in groups, and goes without what stands between them. */
export const phoneNumber: Kind<string> = { read: String, says: '', whileTyping: plainPhone };

/** What stands between commas, without the empty pieces. Any text can be read so. */
export const pieces: Kind<string[]> = { read: commaList, says: '' };

/** The kind where another condition must hold too, such as a range. */
export const limited = <Value>(
  kind: Kind<Value>,
  fits: (value: Value) => boolean,
  says: string,
): Kind<Value> => ({
  ...kind,
  says,
  read: (text) => {
    const value = kind.read(text);
    return value !== undefined && fits(value) ? value : undefined;
  },
});
