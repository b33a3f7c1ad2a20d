import { isRecord } from '../record/formatValue';

/** What is typed into a tool's fields, by their keys. */
export type Typed = Readonly<Record<string, string>>;

/** "graceHours" is stored as "grace_hours". */
const plain = (name: string) => name.replace(/_/g, '').toLowerCase();

const ownValue = (record: unknown, name: string): unknown =>
  isRecord(record)
    ? Object.entries(record).find(([one]) => plain(one) === plain(name))?.[1]
    : undefined;

/** What a record of the service has under a name, however that is written; also in a record within it. */
export function storedValue(record: unknown, name: string): unknown {
  if (!isRecord(record)) return undefined;
  return (
    ownValue(record, name) ??
    Object.values(record)
      .map((within) => storedValue(within, name))
      .find((value) => value !== undefined)
  );
}

const isSame = (stored: unknown, typed = '') =>
  String(stored ?? '').toLowerCase() === typed.trim().toLowerCase();

/** The records of an answer that have one of these names. */
function recordsWith(names: readonly string[], answer: unknown): readonly unknown[] | undefined {
  const lists = Array.isArray(answer) ? [answer] : isRecord(answer) ? Object.values(answer) : [];
  const hasOne = (record: unknown) => names.some((name) => ownValue(record, name) !== undefined);
  return lists.find((list): list is unknown[] => Array.isArray(list) && list.some(hasOne));
}

/**
 * For the `asSeen` of a raw answer: the record that the typed values choose. Where the answer doesn't tell its
 * records by these names, all of it.
 * @param chosenBy The fields of the form, by the names that their values have in the record. A blank one chooses the
 * record that has none.
 * @param only Which of its values are replaced, where that aren't all.
 */
export const recordWith =
  (chosenBy: Typed, only?: RegExp) =>
  (answer: unknown, typed: Typed): unknown => {
    const records = recordsWith(Object.keys(chosenBy), answer);
    if (!records) return answer;
    const found = records.filter((record) =>
      Object.entries(chosenBy).every(([name, field]) =>
        isSame(ownValue(record, name), typed[field]),
      ),
    );
    // Only one of several could be the one that is replaced.
    const record = found.length > 1 ? found : found[0];
    if (!only || !isRecord(record)) return record;
    const replaced = Object.entries(record).filter(([name]) => only.test(name));
    return replaced.length ? Object.fromEntries(replaced) : record;
  };
