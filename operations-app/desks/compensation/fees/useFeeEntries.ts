import type { CollectionFee } from '../../../api/compensation/compensation';
import { useForm } from '../../../desk-kit/form/useForm';

const NOTHING: CollectionFee = { feeAmount: '', reference: '' };

export interface FeeEntries {
  of: (paymentId: string) => CollectionFee;
  change: (paymentId: string, typed: Partial<CollectionFee>) => void;
}

/** What somebody has typed for the payments whose fee isn't known yet, by the payment's id. */
export function useFeeEntries(): FeeEntries {
  const { values, set } = useForm<Record<string, CollectionFee>>({}, { once: true });
  const of = (paymentId: string) => values[paymentId] ?? NOTHING;
  return {
    of,
    change: (paymentId, changes) => set({ [paymentId]: { ...of(paymentId), ...changes } }),
  };
}
