import { amount, amountText } from '../../desk-kit/form/kinds';

/** A weight, size or other number, sent as it was typed. */
export const numberText = { ...amountText, says: amount.says };
