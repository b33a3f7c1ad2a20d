import { type FormValues, rowsOf } from '../form/formValues';

/**
 * The values with the keys that the service has given to new rows of a list, such as pickup points. They are
 * found by their places, so only while no row was added or taken away.
 *
 * @param sent what the service has stored
 */
export function withGivenKeys(
  values: FormValues,
  sent: FormValues,
  stored: FormValues,
): FormValues {
  const given = Object.keys(sent).flatMap((list) => {
    if (![values, sent, stored].every((one) => Array.isArray(one[list]))) return [];
    const [rows, before, after] = [rowsOf(values[list]), rowsOf(sent[list]), rowsOf(stored[list])];
    const isSameList = rows.length === before.length && rows.length === after.length;
    if (!isSameList || !before.some((row) => !row.key)) return [];
    const keyed = rows.map((row, at) => {
      const key = after[at]?.key;
      // One that was sent with a key isn't the row that stands here now.
      return row.key || before[at]?.key || !key ? row : { ...row, key };
    });
    return [[list, keyed]];
  });
  return given.length > 0 ? { ...values, ...Object.fromEntries(given) } : values;
}
