const LOCALE = 'en-UG';
const NOTHING = '—';

/** Stricter than `Number`, which would also take "0x10" and "Infinity" for amounts. */
const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;
const ISO_DATE = /^\d{4}-\d{2}-\d{2}(T|$)/;

const numberForm = new Intl.NumberFormat(LOCALE, { maximumFractionDigits: 2 });

const DAY = { day: 'numeric', month: 'short', year: 'numeric' } as const;
const CLOCK = { hour: '2-digit', minute: '2-digit' } as const;

/** The service's amounts are decimal texts; numbers are taken as they are. */
type Amount = number | string | null | undefined;
/** A text in ISO form, or milliseconds since 1970. */
export type TimeInput = Date | string | number | null | undefined;

function readAmount(amount: number | string): number {
  if (typeof amount === 'number') return amount;
  const text = amount.trim();
  if (text === '') return 0;
  return DECIMAL.test(text) ? Number(text) : Number.NaN;
}

/** What doesn't read as a number is shown as it came, so that nobody sees a made-up amount. */
function writeAmount(amount: Amount, prefix: string): string {
  if (amount === null || amount === undefined) return NOTHING;
  const value = readAmount(amount);
  if (Number.isNaN(value)) return String(amount);
  // Less than half a hundredth below zero is no debt.
  return prefix + numberForm.format(value).replace(/^-0$/, '0');
}

export const formatUgx = (amount: Amount): string => writeAmount(amount, 'UGX ');

export const formatNumber = (count: Amount): string => writeAmount(count, '');

function readTime(time: TimeInput): Date | undefined {
  if (time === null || time === undefined) return undefined;
  if (typeof time === 'string' && !ISO_DATE.test(time)) return undefined;
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** For so long a formatter may stay in a zone that the device has left. */
const KEPT_MS = 10_000;

/** A phone takes long to make a formatter, and a screen may write a thousand times at once: they share one. */
function timeWriter(fields: Intl.DateTimeFormatOptions): (time: TimeInput) => string {
  let form: Intl.DateTimeFormat | undefined;
  let madeAt = 0;
  return (time) => {
    const date = readTime(time);
    if (!date) return NOTHING;
    const now = Date.now();
    if (!form || Math.abs(now - madeAt) > KEPT_MS) {
      form = new Intl.DateTimeFormat(LOCALE, fields);
      madeAt = now;
    }
    return form.format(date);
  };
}

export const formatDate = timeWriter(DAY);

export const formatTime = timeWriter(CLOCK);

export const formatDateTime = timeWriter({ ...DAY, ...CLOCK });
