import { Button, Card, Row, Stack, ThemedText } from '@vemora/ui';
import { resolveUnknownSettlement, type SettlementBatch } from '../../../api/accounts/settlements';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import type { settlementBatches } from '../queries';
import { SHOWS_PAYOUTS } from '../shared/moneyReads';

const OUTCOMES = [
  { outcome: 'PAID', label: 'Provider shows it paid' },
  { outcome: 'FAILED', label: 'Provider shows it failed' },
] as const;

interface Props {
  of: SettlementBatch;
  /** The list in which it stands. */
  read: ReturnType<typeof settlementBatches>;
}

/** Records how a payout ended of which the provider never said it. */
export function UnknownResolver({ of: { batch_id, total_amount }, read }: Props) {
  const reason = useReason(5, { id: batch_id, name: `Payout ${batch_id}` });
  const resolve = useWrite({
    form: reason,
    restsOn: asSeen(read, (batches) => {
      const now = batches.find((batch) => batch.batch_id === batch_id);
      return now && { status: now.status, amount: now.total_amount };
    }),
    send: (outcome: (typeof OUTCOMES)[number]['outcome'], { still }) =>
      resolveUnknownSettlement(batch_id, outcome, reason.trimmed, still),
    done: (_, outcome) => `The payout is recorded as ${outcome === 'PAID' ? 'paid' : 'failed'}.`,
    failed: 'Could not resolve this payout.',
    refresh: SHOWS_PAYOUTS,
    refreshAlways: true,
  });
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText>
          {`Payout ${batch_id} (UGX ${total_amount}): the provider gave no answer. Check the provider portal first; nothing is re-sent from here.`}
        </ThemedText>
        <ReasonField of={reason} label="What you checked (required)" />
        <Row wrap gap={2}>
          {OUTCOMES.map(({ outcome, label }) => (
            <Button
              key={outcome}
              variant="secondary"
              disabled={!reason.enough || resolve.busy}
              onPress={() => resolve.run(outcome)}
            >
              {label}
            </Button>
          ))}
          <Outcome of={resolve} />
        </Row>
      </Stack>
    </Card>
  );
}
