import { type FormValues, rowsOf } from '../form/formValues';

// What is changed on two devices at once: each person's own changes are laid over the newer copy.

export const isBlank = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

const isRecord = (value: unknown): value is FormValues =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const keysOf = (...records: FormValues[]) => [...new Set(records.flatMap(Object.keys))];

/** Whether two values are the same to whoever fills in the form: nothing is nothing, in whatever shape. */
export function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (isBlank(one) || isBlank(other)) return isBlank(one) && isBlank(other);
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, at) => isSame(entry, other[at]));
  }
  return (
    isRecord(one) &&
    isRecord(other) &&
    keysOf(one, other).every((key) => isSame(one[key], other[key]))
  );
}

/** By which other value each of these is chosen: an area among those of its town, a point by both its halves. */
const LEADERS = new Map([
  ['cityId', 'countryId'],
  ['wardId', 'cityId'],
  ['serviceWardIds', 'cityId'],
  ['longitude', 'latitude'],
  ['makeModel', 'vehicleType'],
  ['makeModelOther', 'vehicleType'],
]);

const PLACE = ['countryId', 'cityId', 'wardId', 'latitude', 'longitude'];

function mergedRecord(before: FormValues, own: FormValues, newer: FormValues): FormValues {
  const isChanged = (key: string) => !isSame(own[key], before[key]);
  /** Who chooses an area means its town too. */
  const isMeant = (key: string): boolean =>
    [...LEADERS].some(
      ([follower, leader]) =>
        leader === key && !isBlank(own[follower]) && (isChanged(follower) || isMeant(follower)),
    );
  /** Where the values differ by which this one is chosen, it comes from the same side as they do. */
  const sideAbove = (key: string): FormValues | undefined => {
    const leader = LEADERS.get(key);
    if (leader === undefined || isSame(own[leader], newer[leader])) return undefined;
    return sideAbove(leader) ?? (isChanged(leader) || isMeant(leader) ? own : newer);
  };

  const merged: FormValues = {};
  for (const key of keysOf(newer, own)) {
    const side = sideAbove(key) ?? (isMeant(key) ? own : undefined);
    const value = side ? side[key] : mergedValue(before[key], own[key], newer[key]);
    if (value !== undefined) merged[key] = value;
  }
  if ('locationConfirmed' in merged) {
    // Somebody has said that of the whole place, not of one half of it.
    merged.locationConfirmed = [own, newer].some(
      (side) =>
        side.locationConfirmed === true && PLACE.every((key) => isSame(side[key], merged[key])),
    );
  }
  return merged;
}

/** What tells an entry of a list from the others, wherever it stands. */
const idOf = (entry: unknown): unknown => (isRecord(entry) ? entry.key || undefined : entry);

function mergedList(
  before: readonly unknown[],
  own: readonly unknown[],
  newer: readonly unknown[],
): unknown[] {
  const find = (list: readonly unknown[], id: unknown) => list.find((entry) => idOf(entry) === id);
  const kept = own.flatMap((entry) => {
    const id = idOf(entry);
    if (id === undefined) return [entry];
    const was = find(before, id);
    const is = find(newer, id);
    if (is !== undefined) return [mergedValue(was, entry, is)];
    // Taken away elsewhere, unless it was changed here.
    return isSame(entry, was) ? [] : [entry];
  });
  const known = new Set([...before, ...own].map(idOf));
  return [...kept, ...newer.filter((entry) => !known.has(idOf(entry)))];
}

function mergedValue(before: unknown, own: unknown, newer: unknown): unknown {
  if (isSame(own, before)) return newer;
  if (isSame(newer, before)) return own;
  if (isRecord(own) && isRecord(newer)) {
    return mergedRecord(isRecord(before) ? before : {}, own, newer);
  }
  if (Array.isArray(own) && Array.isArray(newer) && newer.every((one) => idOf(one) !== undefined)) {
    return mergedList(Array.isArray(before) ? before : [], own, newer);
  }
  return own;
}

/**
 * The newer values with somebody's own changes over them. Lists are merged entry by entry, where their entries
 * are texts or have a `key`.
 *
 * @param before what the own changes began with
 */
export const withOwnChanges = (
  before: FormValues,
  own: FormValues,
  newer: FormValues,
): FormValues => (isSame(own, before) ? newer : mergedRecord(before, own, newer));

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
    if (!isSameList || !before.some((row) => isRecord(row) && !row.key)) return [];
    const keyed = rows.map((row, at) => {
      const key = after[at]?.key;
      // One that was sent with a key isn't the row that stands here now.
      return row.key || before[at]?.key || !key ? row : { ...row, key };
    });
    return [[list, keyed]];
  });
  return given.length > 0 ? { ...values, ...Object.fromEntries(given) } : values;
}
