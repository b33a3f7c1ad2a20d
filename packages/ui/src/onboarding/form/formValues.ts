/** What one form holds, by key. Each field reads and writes the keys it is named for, and no others. */
export type FormValues = Record<string, unknown>;

/**
 * Puts one value into the form. Fields call it several times for one action, so each call builds on the
 * one before, never on the values of the last drawing.
 */
export type SetValue = (key: string, value: unknown) => void;

/** What every field is given. */
export interface FormFields {
  values: FormValues;
  set: SetValue;
}

/** A stored value that must be a text; anything else counts as none. */
export const string = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The texts of a stored list; anything else counts as an empty one. */
export const strings = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((item) => typeof item === 'string') : [];

/** The rows of a stored list; anything else counts as an empty one. */
export const rowsOf = (value: unknown): FormValues[] => (Array.isArray(value) ? value : []);

/** The list without the item, or with it at the end. */
export const toggled = <Item>(list: readonly Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item];

/** A stored value as a text field or a comparison reads it. */
export const textOf = (value: unknown): string =>
  value === null || value === undefined ? '' : String(value);
