import { formatDateTime } from '@vemora/ui';
import { isMissing } from '../words';
import { isSensitiveKey } from './sensitiveKeys';

export const MOST_ITEMS = 20;
const MOST_ENTRIES = 8;

const DATE_TIME = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(:\d{2}(\.\d+)?)?(Z|[+-]\d{2}:?\d{2})?$/;
const CODE = /^[A-Z][A-Z0-9_]+$/;

/** "expectedVersion" and "expected_version" are "Expected version". */
export function labelOf(key: string): string {
  const words = key
    .replace(/([a-z0-9])([A-Z])/g, '$1 $2')
    .replace(/[_-]+/g, ' ')
    .trim()
    .toLowerCase();
  return words.slice(0, 1).toUpperCase() + words.slice(1) || key;
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The entries that may be shown. */
export const shownEntries = (record: Record<string, unknown>): [string, unknown][] =>
  Object.entries(record).filter(([key]) => !isSensitiveKey(key));

function formatText(text: string): string {
  // Only a text that is a time as a whole: one that begins with a time has more to say.
  if (DATE_TIME.test(text) && !Number.isNaN(Date.parse(text))) return formatDateTime(text);
  return CODE.test(text) ? labelOf(text) : text;
}

function formatList(list: readonly unknown[]): string {
  if (!list.length) return 'None';
  const left = list.length - MOST_ITEMS;
  const shown = list.slice(0, MOST_ITEMS).map(formatValue).join(', ');
  return left > 0 ? `${shown} and ${left} more` : shown;
}

function formatRecord(record: Record<string, unknown>): string {
  const entries = shownEntries(record).slice(0, MOST_ENTRIES);
  if (!entries.length) return 'None';
  return entries
    .map(([key, value]) => {
      const nested = typeof value === 'object' && value !== null;
      return `${labelOf(key)}: ${nested ? '…' : formatValue(value)}`;
    })
    .join(' · ');
}

/** Any value that the service may answer, as one text for staff. */
export function formatValue(value: unknown): string {
  if (isMissing(value)) return 'Not recorded';
  if (typeof value === 'boolean') return value ? 'Yes' : 'No';
  if (typeof value === 'number') return String(Number(value.toFixed(3)));
  if (typeof value === 'string') return formatText(value);
  if (Array.isArray(value)) return formatList(value);
  return formatRecord(value as Record<string, unknown>);
}
