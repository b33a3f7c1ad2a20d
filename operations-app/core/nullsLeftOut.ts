/**
 * Nothing is one thing in the whole console: a value that the service sends as null reads as one that it
 * left out. Its key stays, for records that are shown field by field. The answer itself is changed.
 */
export function nullsLeftOut(answer: unknown): void {
  if (typeof answer !== 'object' || answer === null) return;
  const fields = answer as Record<string, unknown>;
  for (const key in fields) {
    if (fields[key] === null) fields[key] = undefined;
    else nullsLeftOut(fields[key]);
  }
}
