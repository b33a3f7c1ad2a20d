import { useQuery } from '@tanstack/react-query';
import type { TreasuryCountry, TreasuryOverview } from '../../../api/treasury/treasury';
import { createTreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { limited } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { lastEight } from '../../../desk-kit/words';
import { treasuryBeneficiaries, treasuryPreview, treasuryProviders } from '../queries';
import { formatAmount, moneyText, offered } from '../treasuryWords';
import { TREASURY_WRITE } from '../treasuryWrite';
import { newKey } from './newKey';

export const BANK_PAYOUT = 'PAYTOTA_BANK_PAYOUT';
const MANUAL = 'MANUAL_BANK_TRANSFER';
const PAYTOTA = 'PAYTOTA';

const previewFailure = messageOr('Could not preview the transfer.');

const KINDS = {
  amount: limited(
    moneyText,
    (amount) => Number(amount) > 0,
    'Enter an amount above 0 with at most two decimals, without commas.',
  ),
  estimatedFee: moneyText,
};

/** Where the money of a transfer comes from. Where there is only one source, it is the one. */
function providerOf(method: string | undefined, sources: readonly string[], chosen: string) {
  if (method === BANK_PAYOUT || sources.length === 0) return PAYTOTA;
  return sources.length === 1 ? sources[0] : offered(sources, chosen);
}

/** A transfer that is being prepared: what is chosen, what it would leave, and its creation. */
export function useNewTransfer(
  { country_id: countryId }: TreasuryCountry,
  { methods, fee_charged_to }: TreasuryOverview,
) {
  const beneficiaries = useQuery(treasuryBeneficiaries(countryId));
  const providers = useQuery(treasuryProviders(countryId));
  const form = useForm(
    {
      method: MANUAL,
      source: PAYTOTA,
      beneficiaryId: '',
      amount: '',
      estimatedFee: '',
      feeChargedTo: 'PROVIDER_BALANCE',
      note: '',
    },
    {
      kinds: KINDS,
      once: true,
      stays: ['method', 'source', 'beneficiaryId', 'feeChargedTo'],
    },
  );

  const { values } = form;
  const active = beneficiaries.data?.beneficiaries.filter(({ status }) => status === 'ACTIVE');
  const beneficiary = active?.find(({ beneficiary_id }) => beneficiary_id === values.beneficiaryId);
  const sources = providers.data?.providers ?? [];
  const method = offered(methods, values.method);
  const provider = providerOf(method, sources, values.source);
  const feeBearer = offered(fee_charged_to, values.feeChargedTo);

  const amount = form.readable ? form.read('amount') : undefined;
  const estimatedFee = form.readable ? form.read('estimatedFee') : undefined;
  const isComplete = values.beneficiaryId && amount && method && provider;
  const terms =
    isComplete && (!estimatedFee || feeBearer)
      ? {
          countryId,
          method,
          provider,
          beneficiaryId: values.beneficiaryId,
          amount,
          ...(estimatedFee && { estimatedFee, estimatedFeeChargedTo: feeBearer }),
        }
      : undefined;
  const preview = useQuery({ ...treasuryPreview(terms ?? {}), enabled: Boolean(terms) });
  // Only what the service says of these very terms, and says now.
  const shown = terms && isSettled(preview) ? preview.data : undefined;

  const create = useConfirmedWrite({
    form,
    ...TREASURY_WRITE,
    newKey,
    send: async (_, { key: idempotencyKey }) => {
      if (!terms) throw new Error('Could not create the transfer.');
      return createTreasuryTransfer({ ...terms, note: form.toSend('note'), idempotencyKey });
    },
    done: (draft) =>
      `Draft ${lastEight(draft.transfer_id)} created for ${formatAmount(draft.amount, draft.currency)}. Review it below and authorize it.`,
    failed: messageOr('Could not create the transfer.'),
  });
  return {
    form,
    beneficiaries,
    active,
    beneficiary,
    sources,
    method,
    provider,
    feeBearer,
    providers,
    shown,
    // One that waits for the connection has failed for its reader.
    failed:
      terms &&
      (preview.isError || preview.fetchStatus === 'paused') &&
      previewFailure(preview.error),
    previewAgain: () => preview.refetch(),
    create,
    ready: Boolean(
      shown &&
        shown.blocking.length === 0 &&
        beneficiary &&
        !beneficiaries.isError &&
        providers.isSuccess,
    ),
  };
}
