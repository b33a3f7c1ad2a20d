const DAY_MS = 86_400_000;
const KAMPALA_AHEAD_MS = 3 * 3_600_000;

const dayOf = (time: number): string => new Date(time).toISOString().slice(0, 10);

/** A real calendar day, written "YYYY-MM-DD". */
export function validDay(text: string): boolean {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(text)) return false;
  const midnight = Date.parse(`${text}T00:00:00Z`);
  return !Number.isNaN(midnight) && dayOf(midnight) === text;
}

/** @param mostDays The longest range allowed, counting both its first and its last day. */
export function validRange(from: string, to: string, mostDays = Number.POSITIVE_INFINITY): boolean {
  if (!validDay(from) || !validDay(to) || from > to) return false;
  return (Date.parse(to) - Date.parse(from)) / DAY_MS + 1 <= mostDays;
}

/** A moment by the clocks of Kampala, as forms ask for it: "2026-11-14 17:00". What is no moment stays as it came. */
export function kampalaTime(at: string): string {
  const there = new Date(Date.parse(at) + KAMPALA_AHEAD_MS);
  return Number.isNaN(there.getTime()) ? at : there.toISOString().slice(0, 16).replace('T', ' ');
}

/** The given number of days in Kampala, today being the last. */
export function kampalaPeriod(days: number, now = Date.now()): { from: string; to: string } {
  const inKampala = now + KAMPALA_AHEAD_MS;
  return { from: dayOf(inKampala - (days - 1) * DAY_MS), to: dayOf(inKampala) };
}
