import {
  type DealMoneyStep,
  decideSaleStep,
  moveDealMoney,
  type SaleDecision,
  type VehicleSale,
} from '../../../api/assets/assetSales';
import type { StillSo } from '../../../api/request';
import { actions, reviewKey, validRefund } from './saleRules';

type MoneyDecision = 'approve' | 'payout' | 'refund';
export type SaleDecisionKind = MoneyDecision | 'accept' | 'reject';

export type SaleChoice =
  | { kind: MoneyDecision }
  /** On the papers of one step. */
  | { kind: 'accept' | 'reject'; step: string };

export interface SaleTyped {
  note: string;
  amount: string;
}

interface Given {
  sale: VehicleSale;
  /** The worker may decide on money. */
  finance: boolean;
  typed: SaleTyped;
  /** In milliseconds. */
  now: number;
}

/** Whether a decision on a sale may go out as it stands now. */
export function maySend(choice: SaleChoice, { sale, finance, typed, now }: Given): boolean {
  const open = actions(sale, now);
  if (!typed.note.trim()) return false;
  if ('step' in choice) {
    const step = sale.milestones?.find(({ code }) => code === choice.step);
    return open.review && step?.state === 'EVIDENCE_SUBMITTED';
  }
  const amountFits = choice.kind !== 'refund' || validRefund(typed.amount, sale);
  return finance && open[choice.kind] && amountFits;
}

/** What a decision rests on: any change of the key holds it, and the rest goes out with it. */
export const seenOf = (sale: VehicleSale) => ({
  key: reviewKey(sale),
  expected_version: sale.version,
  expected_payment_state: sale.payment_state,
  expected_settlement_state: sale.settlement_state,
});

const MONEY_STEPS: Readonly<Record<MoneyDecision, DealMoneyStep>> = {
  approve: 'approve-completion',
  payout: 'payout',
  refund: 'refund',
};

export function sendSaleDecision(
  saleId: string,
  choice: SaleChoice,
  { key: _, ...expected }: ReturnType<typeof seenOf>,
  typed: SaleTyped,
  still: StillSo,
) {
  const reason = typed.note.trim();
  const decision: SaleDecision = { ...expected, note: reason, reason };
  if ('step' in choice) {
    const verdict = choice.kind === 'accept' ? 'ACCEPT' : 'REJECT';
    return decideSaleStep('MOTORS', saleId, choice.step, { ...decision, decision: verdict }, still);
  }
  const amount = choice.kind === 'refund' ? { amount: typed.amount } : {};
  return moveDealMoney(saleId, MONEY_STEPS[choice.kind], { ...decision, ...amount }, still);
}
