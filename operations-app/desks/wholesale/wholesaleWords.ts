import { formatUgx } from '@vemora/ui';
import { isMissing, unbroken } from '../../desk-kit/words';

type Amount = string | number | null | undefined;

/** Zero is a value of its own. */
export const amountWords = (amount: Amount): string =>
  isMissing(amount) ? '-' : formatUgx(amount);

/** Where a wholesaler hands goods over, after "Pickup: ". */
export const warehouseWords = (
  warehouse: { name?: string | null; address?: string | null } | null | undefined,
): string =>
  (warehouse?.name || 'main business location') +
  (warehouse?.address ? ` (${warehouse.address})` : '');

/** Two sides of a trade, in the order in which it goes. */
export const tradeWords = (from: string, to: string): string => `${from} ${unbroken('->')} ${to}`;
