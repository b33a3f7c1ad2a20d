import { ThemedText } from '@vemora/ui';
import type { LineRefund } from '../../../api/finance/itemReconciliation';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { spacedCode } from '../../../desk-kit/words';
import { Entry } from './Entry';
import { Page } from './Page';
import { partLabel, recorded } from './reportWords';

/** A refund of an order line, with what it was taken from. */
export function RefundRow({ refund }: { refund: LineRefund }) {
  const { refundId, amount, payoutStatus, paidOut, transactionFee, issues, allocation } = refund;
  const { method, postedGoods, postedDelivery, returnDeduction, parts } = allocation;
  return (
    <Entry
      title={`Refund ${refundId} · ${amount}`}
      lines={[
        `Payout ${spacedCode(payoutStatus)}: ${paidOut} · transaction fee ${transactionFee} · ${spacedCode(method)}`,
      ]}
      issues={[...issues, ...allocation.issues]}
    >
      <Unfold words={{ show: 'View refund split', hide: 'Hide refund split' }}>
        <ThemedText variant="bodySmall">
          {`Posted goods ${recorded(postedGoods)} · posted delivery ${recorded(postedDelivery)} · return deduction ${returnDeduction}`}
        </ThemedText>
        <Page of={parts}>
          {(part) => (
            <ThemedText variant="bodySmall">
              {`${partLabel(part)} · goods ${part.goods} · delivery ${part.delivery} · unassigned ${part.unassigned} · fee ${part.transactionFee}`}
            </ThemedText>
          )}
        </Page>
      </Unfold>
    </Entry>
  );
}
