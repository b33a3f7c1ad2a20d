import { useState } from 'react';
import type { CollectionFee } from '../../../api/compensation/compensation';

const NOTHING: CollectionFee = { feeAmount: '', reference: '' };

export interface FeeEntries {
  of: (paymentId: string) => CollectionFee;
  change: (paymentId: string, typed: Partial<CollectionFee>) => void;
}

/** What somebody has typed for the payments whose fee isn't known yet. */
export function useFeeEntries(): FeeEntries {
  const [typed, setTyped] = useState<ReadonlyMap<string, CollectionFee>>(new Map());
  return {
    of: (paymentId) => typed.get(paymentId) ?? NOTHING,
    change: (paymentId, changes) =>
      setTyped((now) =>
        new Map(now).set(paymentId, { ...(now.get(paymentId) ?? NOTHING), ...changes }),
      ),
  };
}
