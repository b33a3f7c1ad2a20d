const FALLBACK = 'Something went wrong. Check your connection and try again.';

/** What platforms say, word for word, when a request never reached the service. */
const TRANSPORT_TEXTS: ReadonlySet<string> = new Set([
  'failed to fetch',
  'network request failed',
  'load failed',
]);

/** What the language itself throws: it speaks to developers. */
const isSlip = (error: unknown): boolean =>
  [TypeError, ReferenceError, RangeError, SyntaxError].some((slip) => error instanceof slip);

/** What the query cache throws, with a raw key, where an answer lacks the part that was asked for. */
const NO_DATA = / data is undefined$/;

/** The one sentence that a person reads about a failure. */
export function errorMessage(error: unknown, fallback = FALLBACK): string {
  if (typeof error !== 'object' || error === null || !('message' in error)) return fallback;
  if (isSlip(error)) return fallback;
  if (typeof error.message !== 'string') return fallback;
  const message = error.message.trim();
  const isForPeople = !TRANSPORT_TEXTS.has(message.toLowerCase()) && !NO_DATA.test(message);
  return message && isForPeople ? message : fallback;
}
