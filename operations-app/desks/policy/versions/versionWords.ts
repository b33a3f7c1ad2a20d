export const NO_LISTS =
  'There is no endpoint to list all categories, tool names, or wards (confirmed: neither categoryRepository nor wardRepository has a findAll/route) — you need to already know the id.';

/** A version applies from the start of its day, as the service's own clock counts it. */
export const startOfDay = (day: string): string => `${day}T00:00:00.000Z`;

/** Nothing else on the screen tells of a version that begins later. */
export const savedFrom = (effectiveFrom: string): string =>
  `Saved. It applies from ${dayOf(effectiveFrom)}.`;

export const dayOf = (time: string): string => time.slice(0, 10);
