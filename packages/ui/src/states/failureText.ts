/** A failure's own words, where it has any. */
export const failureText = (error: unknown, fallback: string): string =>
  (error instanceof Error && error.message) || fallback;
