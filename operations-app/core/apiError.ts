/** The fields that callers read from a failed answer. An answer that is a list has none of them. */
export interface ApiErrorBody {
  /** What staff are told. */
  error?: unknown;
  error_code?: unknown;
  name?: unknown;
  reason?: unknown;
  [field: string]: unknown;
}

/** The service answered a call, and the answer is a failure. */
export class ApiError extends Error {
  override name = 'ApiError';

  constructor(
    readonly status: number,
    message: string,
    /** The parsed answer, when it is an object or a list. */
    readonly body?: ApiErrorBody,
  ) {
    super(message);
  }
}

/** The failure that an answer tells of: in the service's own words, where it gives any. */
export function apiErrorFrom(status: number, answer: unknown): ApiError {
  const body = typeof answer === 'object' && answer !== null ? (answer as ApiErrorBody) : undefined;
  const words = body?.error;
  // An object has no text that a person could read.
  const readable = words !== undefined && words !== null && typeof words !== 'object';
  return new ApiError(
    status,
    readable ? String(words) : `Request failed with status ${status}`,
    body,
  );
}
