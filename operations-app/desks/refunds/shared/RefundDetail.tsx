import { useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, formatUgx, Section, Stack } from '@vemora/ui';
import type { FinanceRefund } from '../../../api/finance/financeRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { exactOrderReference, joined } from '../../../desk-kit/words';
import { unconfirmed } from '../../finance/shared/failureWords';
import { ItemReconciliationPanel } from '../../finance/shared/ItemReconciliationPanel';
import { Status } from '../../finance/shared/Status';
import { financeRefund } from '../queries';
import { RefundCard } from '../record/RefundCard';
import {
  MONEY_DECISIONS,
  type MoneyDecisionKey,
  type ReviewedMoney,
  reviewedMoney,
} from '../record/refundReview';
import { showsRefunds } from './showsRefunds';

interface Choice {
  decision: MoneyDecisionKey;
  /** As it was reviewed. */
  refund: FinanceRefund;
}

/** One refund on the finance desk: its decision, its payouts and who did what. */
export function RefundDetail({ id }: { id: string }) {
  const read = useQuery(financeRefund(id));
  const decide = useDecision({
    read: financeRefund(id),
    see: reviewedMoney,
    send: ({ choice, seen }: { choice: Choice; seen: ReviewedMoney }, { still }) =>
      MONEY_DECISIONS[choice.decision].send(seen, still),
    done: (_, { choice }) => MONEY_DECISIONS[choice.decision].done,
    failed: (error, { choice }) => unconfirmed(MONEY_DECISIONS[choice.decision].name)(error),
    refresh: showsRefunds,
  });
  const opened = decide.opened?.choice;
  return (
    <Stack gap={3}>
      <Status of={read}>
        {(refund) => (
          <Stack gap={3}>
            <RefundCard
              refund={refund}
              held={decide.busy || !isSettled(read)}
              onDecide={(decision) => decide.open({ decision, refund })}
            >
              <Outcome of={decide} />
            </RefundCard>
            {refund.payouts.length > 0 && (
              <Card>
                <Section title="Payout attempts">
                  <Lines variant="bodySmall" of={refund.payouts.map(payoutLine)} />
                </Section>
              </Card>
            )}
            <Card>
              <Section title="Audit trail">
                <Lines
                  variant="bodySmall"
                  of={refund.timeline.map(({ at, label, actor }) =>
                    joined(formatDateTime(at), label, actor),
                  )}
                  none="No recorded actions yet."
                />
              </Section>
            </Card>
            <ItemReconciliationPanel kind="refunds" id={id} />
          </Stack>
        )}
      </Status>
      <DecisionDialog
        of={decide}
        words={({ decision, refund }) => ({
          ...MONEY_DECISIONS[decision].words(refund),
          about: joined(
            `Order ${exactOrderReference(refund.order_number, refund.order_id)}`,
            refund.requested_by,
            formatUgx(refund.amount),
          ),
        })}
        confirmDisabled={opened && MONEY_DECISIONS[opened.decision].held(opened.refund)}
        changed="This refund changed. Cancel and open the decision again."
      />
    </Stack>
  );
}

const payoutLine = (payout: FinanceRefund['payouts'][number]): string =>
  joined(
    `#${payout.attempt}`,
    formatUgx(payout.amount),
    payout.provider,
    payout.status,
    payout.provider_reference && `ref ${payout.provider_reference}`,
    formatDateTime(payout.created_at),
  );
