import { validDay } from '../../../desk-kit/days';

const AHEAD_MS = 10_800_000;

/** The hint of fields that take such a time. */
export const DATE_HINT = 'Uganda time, as YYYY-MM-DD HH:MM (for example 2026-11-14 17:00).';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** How recruitment shows times and has them typed: "2026-11-14 17:00" in Uganda, all year 3 hours ahead. */
export function toKampala(time: string | null | undefined): string {
  const there = new Date(Date.parse(time ?? '') + AHEAD_MS);
  if (Number.isNaN(there.getTime())) return '';
  const day = [there.getUTCMonth() + 1, there.getUTCDate()].map(twoDigits).join('-');
  const clock = [there.getUTCHours(), there.getUTCMinutes()].map(twoDigits).join(':');
  return `${there.getUTCFullYear()}-${day} ${clock}`;
}

const TYPED = /^(\d{4}-\d{2}-\d{2})(?:[ T](\d{1,2}):(\d{2}))?$/;

/**
 * What was typed as such a time, for the service. A day alone means its last minute.
 * @returns null for a blank text, which means no time; undefined for one that is no time at all.
 */
export function fromKampala(text: string): string | null | undefined {
  const typed = text.trim();
  if (!typed) return null;
  const [, day = '', hour = '23', minute = '59'] = TYPED.exec(typed) ?? [];
  if (!validDay(day) || Number(hour) > 23 || Number(minute) > 59) return undefined;
  return new Date(`${day}T${hour.padStart(2, '0')}:${minute}:00+03:00`).toISOString();
}

export const when = (time: string | null | undefined): string =>
  time ? `${toKampala(time)} (Uganda time)` : '—';
