import type { BulkChangeAction } from '../collectionRecords';

type Kind = Pick<BulkChangeAction, 'value'>;

/**
 * What a value field keeps of a text. A point in whole numbers stays, and nothing after it: without the point,
 * the cents of 1500.50 would make 150050 of it.
 */
export function typedValue({ value: kind }: Kind, text: string): string {
  if (kind === 'choice') return text;
  if (kind === 'percent') return text.replace(/[^\d.-]/g, '');
  const [whole = '', ...decimals] = text.split('.');
  return whole.replace(/\D/g, '') + (decimals.length > 0 ? '.' : '');
}

/** What the service is sent of it. */
export const sentValue = (kind: Kind | undefined, typed: string): string =>
  kind?.value === 'choice' || kind?.value === 'percent' ? typed : typed.replace('.', '');
