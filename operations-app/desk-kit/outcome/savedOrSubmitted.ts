interface SavedWords {
  saved?: string;
  submitted?: string;
}

/**
 * What is said after a change that may wait for the City Manager, as `done` of a write: until it is
 * approved nothing has changed, and so it isn't reported as saved.
 */
export const savedOrSubmitted =
  ({
    saved = 'Saved and in force.',
    submitted = 'Submitted to the City Manager. Nothing changes until it is approved.',
  }: SavedWords = {}) =>
  (answer: unknown): string => {
    const waits =
      typeof answer === 'object' &&
      answer !== null &&
      'status' in answer &&
      answer.status === 'PENDING_APPROVAL';
    return waits ? submitted : saved;
  };
