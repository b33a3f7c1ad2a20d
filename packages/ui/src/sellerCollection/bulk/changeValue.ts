import type { BulkChangeAction } from '../collectionRecords';

type Kind = Pick<BulkChangeAction, 'value'>;

/**
 * What a value field keeps of a text. A point in whole numbers stays, and nothing after it: without the point,
 * the cents of 1500.50 would make 150050 of it.
 */
export function typedValue({ value: kind }: Kind, text: string): string {
  if (kind === 'choice') return text;
  // Without its comma, 7,5 would be 75.
  if (kind === 'percent') return text.replace(',', '.').replace(/[^\d.-]/g, '');
  const [whole = '', ...decimals] = text.split('.');
  return whole.replace(/\D/g, '') + (decimals.length > 0 ? '.' : '');
}

/** What the service is sent of it; nothing of a percentage that isn't a number yet, such as "-". */
export function sentValue(kind: Kind | undefined, typed: string): string {
  if (kind?.value === 'choice') return typed;
  if (kind?.value === 'percent') return Number.isNaN(Number(typed)) ? '' : typed;
  return typed.replace('.', '');
}
