import type { CollectionFee } from '../../../api/compensation/compensation';

/** As it is sent. */
export const trimmedFee = ({ feeAmount, reference }: CollectionFee): CollectionFee => ({
  feeAmount: feeAmount.trim(),
  reference: reference.trim(),
});

export const LEAST_REFERENCE = 3;

export const isFeeAmount = (text: string): boolean => /^\d{1,12}(\.\d{1,2})?$/.test(text.trim());

export function isFeeComplete(typed: CollectionFee): boolean {
  const { feeAmount, reference } = trimmedFee(typed);
  return isFeeAmount(feeAmount) && reference.length >= LEAST_REFERENCE && reference.length <= 200;
}
