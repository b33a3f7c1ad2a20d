export const NO_LISTS =
  'There is no endpoint to list all categories, tool names, or wards (confirmed: neither categoryRepository nor wardRepository has a findAll/route) — you need to already know the id.';

/** A version applies from the start of its day, as the service's own clock counts it. */
export const startOfDay = (day: string): string => `${day}T00:00:00.000Z`;

export const dayOf = (time: string): string => time.slice(0, 10);
