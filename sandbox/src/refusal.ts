import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** A failed answer on its way to the caller: what the service says, and any further fields. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
    readonly fields: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

/** Ends a request with a failed answer, wherever in its handling that turns out. */
export function refuse(
  status: ContentfulStatusCode,
  error: string,
  fields?: Record<string, unknown>,
): never {
  throw new Refusal(status, error, fields);
}
