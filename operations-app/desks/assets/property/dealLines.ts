import type { AssetDeal, AssetDealDetail } from '../../../api/assets/assetDesk';
import { joined, serviceMinute } from '../../../desk-kit/words';
import { bpsWords, codeWords, deskMoney } from '../assetWords';

type Of<List extends readonly unknown[] | undefined> = NonNullable<List>[number];

export const amountsLine = (deal: AssetDeal): string =>
  joined(
    `Agreed ${deskMoney(deal.agreed_price)}`,
    `commission ${bpsWords(deal.commission_bps)} = ${deskMoney(deal.commission_amount)}`,
    `seller ${deskMoney(deal.seller_entitlement)}`,
  );

export const statesLine = (deal: AssetDeal): string =>
  joined(
    `Payment ${codeWords(deal.payment_state)}`,
    `funds ${codeWords(deal.hold_state)}`,
    `settlement ${codeWords(deal.settlement_state)}`,
    deal.completion_approved_by && `completed by ${deal.completion_approved_by}`,
  );

export const moveLine = (move: Of<AssetDeal['moneyMoves']>): string => {
  const { purpose, attempt, amount, destination_masked, state, failure_code } = move;
  const sent = `${codeWords(purpose)} #${attempt}: ${deskMoney(amount)} to ${destination_masked}`;
  return `${joined(sent, codeWords(state))}${failure_code ? ` (${failure_code})` : ''}`;
};

export const eventLine = ({ created_at, action, actor_type }: Of<AssetDealDetail['events']>) =>
  joined(serviceMinute(created_at), codeWords(action), actor_type);
