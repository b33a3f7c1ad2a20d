import { useQuery } from '@tanstack/react-query';
import { type ProviderAnswer, recheckAssetMoney } from '../../../api/assets/assetSales';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { amountText, limited } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords } from '../assetWords';
import { usePaperOpener } from '../papers/usePaperOpener';
import { financeAccess, vehicleSale } from '../queries';
import { maySend, type SaleChoice, seenOf, sendSaleDecision } from './saleDecisions';
import { isMoney, remainingRefund } from './saleRules';

export type SaleWork = ReturnType<typeof useSaleDecision>;

const CHANGED = 'The sale changed. Cancel and review again.';

const refundAmount = limited(amountText, isMoney, 'Enter an amount with at most two decimals.');

const TELLS = {
  done: (answer: ProviderAnswer) =>
    answer?.outcome
      ? `Provider check: ${codeWords(answer.outcome)}`
      : 'Request recorded. Check the latest status.',
  failed: messageOr('Could not complete this action.'),
  refresh: ['motors-transaction', 'motors-transactions'],
  refreshAlways: true,
} as const;

/** One vehicle's sale with all that can be sent about it, one thing at a time. */
export function useSaleDecision(saleId: string) {
  const read = useRead(vehicleSale(saleId));
  const access = useQuery(financeAccess);
  const sale = read.data?.deal;
  const finance = isSettled(access);
  const form = useForm(
    { note: '', amount: '' },
    { of: saleId, kinds: { amount: refundAmount }, once: true },
  );
  const typed = { note: form.values.note, amount: form.read('amount') ?? '' };
  const given = sale && { sale, finance, typed };

  const recheck = useWrite({
    ...TELLS,
    send: ({ kind, id }: { kind: 'payments' | 'moves'; id: string }) => recheckAssetMoney(kind, id),
  });
  const decision = useDecision({
    ...TELLS,
    form,
    read: vehicleSale(saleId),
    see: ({ deal }, _choice: SaleChoice) => seenOf(deal),
    send: async ({ choice, seen }, { still }) => {
      // Asked once more at the press: its time may have run out on the screen.
      if (!given || !maySend(choice, { ...given, now: Date.now() })) throw new Error(CHANGED);
      return sendSaleDecision(saleId, choice, seen, typed, still);
    },
  });
  const opener = usePaperOpener('MOTORS');
  const busy = recheck.busy || decision.busy;
  const clear = () => {
    recheck.clear();
    decision.clear();
  };

  return {
    read,
    access,
    finance,
    form,
    opener,
    decision,
    busy,
    /** What was sent last, for its `<Outcome>`. */
    sent: [recheck, decision],
    /** Asks the provider how a payment or a transfer stands. */
    check: (asked: Parameters<typeof recheck.run>[0]) => {
      clear();
      recheck.run(asked);
    },
    /** Something may be chosen: what shows is how the sale stands. */
    ready: isSettled(read) && !busy,
    changed: CHANGED,
    maySend: (choice: SaleChoice) =>
      !!given && !busy && maySend(choice, { ...given, now: read.dataUpdatedAt }),
    choose: (choice: SaleChoice) => {
      clear();
      form.reset();
      if (sale && choice.kind === 'refund') form.fill({ amount: remainingRefund(sale) ?? '' });
      decision.open(choice);
    },
    refresh: () => {
      read.refetch();
      access.refetch();
    },
  };
}
