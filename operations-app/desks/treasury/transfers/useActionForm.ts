import type { TreasuryOverview } from '../../../api/treasury/treasury';
import { useForm } from '../../../desk-kit/form/useForm';
import { midnight, moneyText, offered } from '../treasuryWords';

const EMPTY = {
  reason: '',
  note: '',
  bankReference: '',
  executedAt: '',
  feeAmount: '',
  reference: '',
  amount: '',
  description: '',
  evidenceIds: [] as string[],
};

const KINDS = { executedAt: midnight, feeAmount: moneyText, amount: moneyText };

/** What is typed and chosen for the steps of one transfer. It stays until a step has succeeded, and the codes longer. */
export function useActionForm({ fee_kinds, fee_charged_to }: TreasuryOverview) {
  const form = useForm(
    {
      ...EMPTY,
      feeKind: 'BANK_TRANSFER_FEE',
      feeChargedTo: 'TREASURY_ACCOUNT',
      evidenceKind: 'BANK_CONFIRMATION',
    },
    { kinds: KINDS, once: true, stays: ['feeKind', 'feeChargedTo', 'evidenceKind'] },
  );
  return {
    ...form,
    feeKind: offered(fee_kinds, form.values.feeKind),
    feeChargedTo: offered(fee_charged_to, form.values.feeChargedTo),
  };
}

export type ActionForm = ReturnType<typeof useActionForm>;
