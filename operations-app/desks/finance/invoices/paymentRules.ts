import { formatUgx } from '@vemora/ui';

const AMOUNT = /^\d{1,12}(\.\d{1,2})?$/;

/** Whole part and hundredths in texts of equal length, which compare as the amounts do. */
function comparable(amount: string): string {
  const [whole = '', decimals = ''] = amount.trim().split('.');
  return `${whole.padStart(24, '0')}.${decimals.padEnd(12, '0')}`;
}

/**
 * What is wrong with a received amount; nothing for a blank one.
 * @param typed Trimmed.
 */
export function amountProblem(typed: string, outstanding: string): string | undefined {
  if (!typed) return undefined;
  if (!AMOUNT.test(typed) || !Number(typed)) return 'Enter the amount received in shillings.';
  return comparable(typed) > comparable(outstanding)
    ? `Only ${formatUgx(outstanding)} is still owed on this invoice.`
    : undefined;
}
