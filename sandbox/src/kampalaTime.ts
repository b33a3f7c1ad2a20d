const HOUR = 3_600_000;

/** A moment as a clock in Kampala shows it: "2026-03-01 09:30". */
export const kampalaTime = (at: number | string = Date.now()): string =>
  new Date(new Date(at).getTime() + 3 * HOUR).toISOString().slice(0, 16).replace('T', ' ');
