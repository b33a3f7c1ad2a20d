/** By which fields people know a record, the best first. */
const NAMES = [
  /^order_?number$/i,
  /^(display_?)?name$/i,
  /^title$/i,
  /name$/i,
  /(number|reference|label)$/i,
];

const isSaid = (value: unknown): value is string =>
  // Not a code or an id.
  typeof value === 'string' && value.trim() !== '' && !/^[A-Z_]{3,}$|^[0-9a-f-]{16,}$/.test(value);

/** What a record of the service seems to be called; nothing where no field of it says so. */
export function seemingName(record: unknown): string | undefined {
  if (typeof record !== 'object' || record === null) return undefined;
  const fields = Object.entries(record);
  for (const name of NAMES) {
    const found = fields.find(([key, value]) => name.test(key) && isSaid(value));
    if (found) return found[1];
  }
  return undefined;
}
