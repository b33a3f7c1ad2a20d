import { useQuery } from '@tanstack/react-query';
import { Button, Card, formatUgx, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { resolveUnknownSettlement } from '../../../api/accounts/settlements';
import type { FinanceSettlement } from '../../../api/finance/settlementRecords';
import { DecisionDialog, type DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { lastEightOrDash } from '../../../desk-kit/words';
import { SHOWS_PAYOUTS } from '../../accounts/shared/moneyReads';
import { financeSettlement } from '../queries';
import { unconfirmed } from '../shared/failureWords';
import { ItemReconciliationPanel } from '../shared/ItemReconciliationPanel';
import { Status } from '../shared/Status';
import { SettlementApproval } from './SettlementApproval';
import { SettlementSummary } from './SettlementSummary';

interface Resolution {
  outcome: 'PAID' | 'FAILED';
  reason: string;
  /** As it was shown when the worker decided. */
  batch: FinanceSettlement;
}

const OUTCOMES = {
  PAID: {
    label: 'Record as paid',
    variant: 'primary',
    effect: 'The payout is recorded as received.',
  },
  FAILED: {
    label: 'Record as failed',
    variant: 'danger',
    effect: "The amount returns to the partner's unsettled balance.",
  },
} as const;

function resolutionWords({ outcome, reason, batch }: Resolution): DecisionWords {
  const { label, variant, effect } = OUTCOMES[outcome];
  return {
    title: `Record batch ${lastEightOrDash(batch.batchId)} as ${outcome}?`,
    body: `${batch.party_name ?? batch.partyType} · ${formatUgx(batch.sentAmount)} · UNKNOWN → ${outcome}. ${effect} Reason: ${reason}. Recorded with your name.`,
    confirmLabel: label,
    confirmVariant: variant,
  };
}

/** One payout. Where the provider never said how it ended, a worker records it here. */
export function SettlementDetail({ id }: { id: string }) {
  const read = useQuery(financeSettlement(id));
  const reason = useReason(5, id);
  const resolve = useDecision({
    form: reason,
    read: financeSettlement(id),
    see: ({ batchId, status, sentAmount }, _: Resolution) => ({ batchId, status, sentAmount }),
    send: ({ choice }, { still }) =>
      resolveUnknownSettlement(id, choice.outcome, choice.reason.trim(), still),
    done: (_, { choice }) => `Batch recorded as ${choice.outcome}.`,
    failed: unconfirmed('Resolution'),
    refresh: SHOWS_PAYOUTS,
  });
  return (
    <Stack gap={3}>
      <Status of={read}>
        {(batch) => (
          <>
            <SettlementSummary batch={batch} />
            <SettlementApproval batch={batch} />
            <Breakdown of={batch} />
            {batch.status === 'UNKNOWN' && (
              <Card>
                <Section
                  title="Resolve the unknown payout"
                  description="Confirm the outcome with the provider first. This payout was sent; only its unknown outcome is resolved here."
                >
                  <ReasonField of={reason} label="Reason (provider evidence)" />
                  <Row wrap gap={2}>
                    {(['PAID', 'FAILED'] as const).map((outcome) => (
                      <Button
                        key={outcome}
                        variant={OUTCOMES[outcome].variant}
                        disabled={!reason.enough || resolve.busy}
                        onPress={() => resolve.open({ outcome, reason: reason.typed, batch })}
                      >
                        {OUTCOMES[outcome].label}
                      </Button>
                    ))}
                  </Row>
                </Section>
              </Card>
            )}
            {/* Below its buttons, which go with a success: the top of the page is far away. */}
            <Outcome of={resolve} />
            <ItemReconciliationPanel kind="settlements" id={id} />
          </>
        )}
      </Status>
      <DecisionDialog of={resolve} words={resolutionWords} />
    </Stack>
  );
}

const Breakdown = ({ of: { breakdown, sentAmount } }: { of: FinanceSettlement }) => (
  <Card>
    <Section title="Breakdown (signed, from the ledger)">
      <ThemedText variant="bodySmall">
        {[
          ...breakdown.map(({ type, signed_amount }) => `${type}: ${formatUgx(signed_amount)}`),
          `Net payable (sent): ${formatUgx(sentAmount)}`,
        ].join('\n')}
      </ThemedText>
    </Section>
  </Card>
);
