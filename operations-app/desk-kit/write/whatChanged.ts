import { formatValue, isRecord, labelOf } from '../record/formatValue';

/** What says nothing to a worker: snapshots, counters, ids and moments that move with every change. */
const BOOKKEEPING = /(^key$|version|hash|etag|(^|_)ids?$|Ids?$|_at$|At$|(^|_)age_ms$)/;
const MOST_CHANGES = 4;
const LONGEST_VALUE = 80;

/** Amounts come as texts too. Numbers of phones and accounts stay as they are. */
const AMOUNT = /^-?[1-9]\d{3,11}(\.\d+)?$/;

const valueWords = (value: unknown): string =>
  AMOUNT.test(String(value)) ? Number(value).toLocaleString('en-US') : formatValue(value);

const isPlain = (value: unknown): boolean => typeof value !== 'object' || value === null;

function changes(before: unknown, now: unknown): string[] {
  if (!isRecord(before) || !isRecord(now)) return [];
  return [...new Set([...Object.keys(before), ...Object.keys(now)])].flatMap((key) => {
    const [was, is] = [before[key], now[key]];
    if (BOOKKEEPING.test(key) || JSON.stringify(was) === JSON.stringify(is)) return [];
    if (isRecord(was) && isRecord(is)) return changes(was, is);
    const text = valueWords(is);
    return isPlain(was) && isPlain(is) && text.length <= LONGEST_VALUE
      ? [`${labelOf(key)} is now ${text}`]
      : [labelOf(key)];
  });
}

/** What differs between two readings of a record, as a sentence for the worker; empty where words lack. */
export function whatChanged(before: unknown, now: unknown): string {
  const found = changes(before, now);
  if (!found.length) return '';
  const left = found.length - MOST_CHANGES;
  const shown = found.slice(0, MOST_CHANGES).join(', ');
  return `Changed: ${shown}${left > 0 ? ` and ${left} more` : ''}.`;
}
