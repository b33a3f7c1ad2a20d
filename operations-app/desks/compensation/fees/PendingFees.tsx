import { Card, formatUgx, Section, ThemedText } from '@vemora/ui';
import {
  type CollectionFee,
  confirmCollectionFee,
  type UnreportedCollectionFee,
} from '../../../api/compensation/compensation';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { useNewest } from '../../../desk-kit/typing/useNewest';
import { orDash } from '../../../desk-kit/words';
import { pendingCollectionFees } from '../queries';
import { FeeEntry } from './FeeEntry';
import { trimmedFee } from './feeRules';
import type { FeeEntries } from './useFeeEntries';

/** The service sends no more at once. */
const MOST_ROWS = 500;

type ReviewedFee = Pick<UnreportedCollectionFee, 'paymentIntentId' | 'orderId'> & CollectionFee;

/** Payments for which somebody must look up what the provider took. */
export function PendingFees({ entries }: { entries: FeeEntries }) {
  const read = useRead(pendingCollectionFees);
  const record = useDecision({
    read: pendingCollectionFees,
    see: (rows, { paymentIntentId }: ReviewedFee) => {
      const now = rows.find((row) => row.paymentIntentId === paymentIntentId);
      return now && { orderId: now.orderId, amount: now.amount };
    },
    send: ({ choice: { paymentIntentId, feeAmount, reference } }, { still }) =>
      confirmCollectionFee(paymentIntentId, { feeAmount, reference }, still),
    done: 'Fee recorded. Shares on that payment are recalculated on the net base.',
    failed: messageOr('Fee recording could not be confirmed. Check the payment before retrying.'),
    refresh: ['pending-collection-fees', 'finance-compensation'],
    of: ({ choice: { paymentIntentId, orderId } }) => ({
      id: paymentIntentId,
      name: `Order ${orDash(orderId)}`,
    }),
  });
  const type = useNewest(entries.change);
  const review = useNewest((row: UnreportedCollectionFee, typed: CollectionFee) =>
    record.open({ ...row, ...trimmedFee(typed) }),
  );
  return (
    <>
      {!read.isLoading && (
        <DeskRead of={read} compact errorTitle="Could not load outstanding collection fees">
          {(rows) =>
            rows.length > 0 && (
              <Card>
                <Section
                  title={`Collection fees not reported yet (${rows.length})`}
                  description="Worker shares on these payments are not finalized until the actual fee is known. Enter it from the Paytota statement (0 if none)."
                >
                  <RecordList
                    of={rows}
                    rowKey="paymentIntentId"
                    nameOf={({ orderId }) => `Order ${orDash(orderId)}`}
                  >
                    {(row) => (
                      <>
                        <FeeEntry
                          of={row}
                          typed={entries.of(row.paymentIntentId)}
                          onType={type}
                          held={record.busy || !isSettled(read)}
                          onReview={review}
                        />
                        <Outcome of={record} about={row.paymentIntentId} />
                      </>
                    )}
                  </RecordList>
                  {rows.length >= MOST_ROWS && (
                    <ThemedText variant="caption" tone="muted">
                      Showing up to 500 outstanding fees. Record verified fees to continue through
                      the list.
                    </ThemedText>
                  )}
                </Section>
              </Card>
            )
          }
        </DeskRead>
      )}
      <DecisionDialog
        of={record}
        words={({ feeAmount, orderId, reference }) => ({
          title: 'Record the actual collection fee?',
          body: `${formatUgx(feeAmount)} · order ${orDash(orderId)} · statement reference ${reference}. This records the actual provider charge and recalculates affected earnings.`,
          confirmLabel: 'Record fee',
        })}
      />
    </>
  );
}
