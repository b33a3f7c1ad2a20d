/** A text in ISO form, or a date. */
type ChatTime = string | Date | null | undefined;

const DAY_MS = 86_400_000;

const CLOCK = { hour: '2-digit', minute: '2-digit' } as const;

/** An absent or unreadable time gives a date that is the same day as none, not even as itself. */
export const readChatTime = (time: ChatTime): Date => new Date(time || Number.NaN);

const isReadable = (date: Date) => !Number.isNaN(date.getTime());

export const isSameDay = (one: Date, other: Date): boolean =>
  one.getFullYear() === other.getFullYear() &&
  one.getMonth() === other.getMonth() &&
  one.getDate() === other.getDate();

const dayBefore = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate() - 1);

const yearUnlessThis = (date: Date, now: Date) =>
  date.getFullYear() === now.getFullYear() ? undefined : 'numeric';

/** Hour and minute; nothing for a time that can't be read. */
export function formatClock(time: ChatTime): string {
  const date = readChatTime(time);
  return isReadable(date) ? date.toLocaleTimeString(undefined, CLOCK) : '';
}

/** The short time of a row in a list of chats. */
export function formatChatTime(time: ChatTime, now: Date = new Date()): string {
  const date = readChatTime(time);
  if (!isReadable(date)) return '';
  if (isSameDay(date, now)) return formatClock(date);
  if (isSameDay(date, dayBefore(now))) return 'Yesterday';
  const age = now.getTime() - date.getTime();
  if (age > 0 && age < 7 * DAY_MS) return date.toLocaleDateString(undefined, { weekday: 'long' });
  return date.toLocaleDateString(undefined, {
    day: 'numeric',
    month: 'short',
    year: yearUnlessThis(date, now),
  });
}

/** What stands above a day's messages. */
export function formatChatDay(time: ChatTime, now: Date = new Date()): string {
  const date = readChatTime(time);
  if (!isReadable(date)) return '';
  if (isSameDay(date, now)) return 'Today';
  if (isSameDay(date, dayBefore(now))) return 'Yesterday';
  return date.toLocaleDateString(undefined, {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    year: yearUnlessThis(date, now),
  });
}
