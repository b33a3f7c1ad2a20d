/** The rows of an answer that is a list, or an object with the list inside. */
export function listedRows<Row>(answer: unknown): Row[] {
  const list = Array.isArray(answer) ? answer : Object.values(answer ?? {}).find(Array.isArray);
  // What can't be read must not look like an empty list.
  if (!list) throw new Error('Could not read the answer. Try again.');
  return list as Row[];
}
