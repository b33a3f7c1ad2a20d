/** A failed answer of the service, as an application's client raises it. */
export const refusal = (
  status: number,
  message = `Refused with ${status}`,
  body: Record<string, unknown> = {},
) => Object.assign(new Error(message), { status, body });
