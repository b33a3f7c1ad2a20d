/** What tells a record from others, and what it is called where an outcome is told away from it. */
export type RecordOf = string | { id: string; name?: string | null };

/**
 * A record that is made now, by its name: names may follow each other, and a refusal of one isn't the next one's.
 * A write gets it from a function, since its outcome stays when the name leaves its field.
 */
export const newOne = (name = ''): RecordOf => ({ id: `new ${name}`, name });

export const idOf = (of: RecordOf | undefined): string | undefined =>
  typeof of === 'object' ? of.id : of;

/**
 * What a press is about, as a text: the ids in it, since the rest of a record may change meanwhile, and words such
 * as an action.
 */
export const subjectOf = (choice: unknown): string =>
  JSON.stringify(choice, (key, value) =>
    key === '' || typeof value === 'object' || /(^|_)(ids?|key|action|move)$|Ids?$/.test(key)
      ? value
      : undefined,
  ) ?? '';

export const nameOf = (of: RecordOf | undefined): string | undefined =>
  (typeof of === 'object' && of.name) || undefined;
