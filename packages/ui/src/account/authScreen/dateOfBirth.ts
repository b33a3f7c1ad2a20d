const digitsOf = (text: string): string => text.replace(/\D/g, '');

/** The ISO date of a day that the calendar has, from year 100 on; otherwise nothing. */
export function calendarDate(year: number, month: number, day: number): string | undefined {
  const date = new Date(Date.UTC(year, month - 1, day));
  const real =
    date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return real ? date.toISOString().slice(0, 10) : undefined;
}

/** Digits as they are typed, grouped into "day / month / year". */
export function formatDobInput(typed: string): string {
  const digits = digitsOf(typed);
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4, 8)].filter(Boolean).join(' / ');
}

/** The ISO date of a typed one, or nothing. */
export function parseDob(typed: string): string | undefined {
  const digits = digitsOf(typed);
  if (digits.length !== 8) return undefined;
  return calendarDate(
    Number(digits.slice(4)),
    Number(digits.slice(2, 4)),
    Number(digits.slice(0, 2)),
  );
}

export function isoToDobInput(iso: string): string {
  const [year, month, day] = iso.split('-');
  return year && month && day ? `${day} / ${month} / ${year}` : '';
}

/** Whole years at a moment, in UTC. */
export function ageFrom(iso: string, now = new Date()): number {
  const [year = 0, month = 0, day = 0] = iso.split('-').map(Number);
  const monthsPast = now.getUTCMonth() + 1 - month;
  const birthdayAhead = monthsPast < 0 || (monthsPast === 0 && now.getUTCDate() < day);
  return now.getUTCFullYear() - year - (birthdayAhead ? 1 : 0);
}
