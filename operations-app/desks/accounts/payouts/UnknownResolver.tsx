import { Button, Card, Row, Stack, ThemedText } from '@vemora/ui';
import { resolveUnknownSettlement, type SettlementBatch } from '../../../api/accounts/settlements';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { changedOr, useFreshCheck } from '../../../desk-kit/write/useFreshCheck';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import type { settlementBatches } from '../queries';

const OUTCOMES = [
  { outcome: 'PAID', label: 'Provider shows it paid' },
  { outcome: 'FAILED', label: 'Provider shows it failed' },
] as const;

interface Props {
  of: SettlementBatch;
  /** The list in which it stands. */
  read: ReturnType<typeof settlementBatches>;
  readNow: () => Promise<SettlementBatch[]>;
  /** Where is said that somebody else has resolved it: then this goes. */
  tellAt: OutcomePlace;
}

/** Records how a payout ended of which the provider never said it. */
export function UnknownResolver({ of: { batch_id, total_amount }, read, readNow, tellAt }: Props) {
  const check = useFreshCheck();
  const reason = useReason(5);
  const resolve = useWrite({
    send: async (outcome: (typeof OUTCOMES)[number]['outcome']) => {
      // The service takes an outcome without asking what was seen.
      await check({
        read,
        readNow,
        see: (batches) => batches.find((batch) => batch.batch_id === batch_id)?.status,
        seen: 'UNKNOWN',
        changed: 'The outcome of this payout is known by now. Nothing was recorded.',
      });
      return resolveUnknownSettlement(batch_id, outcome, reason.trimmed);
    },
    failed: changedOr('Could not resolve this payout.'),
    refresh: [read.queryKey, 'finance-settlements', 'finance-settlement'],
    refreshAlways: true,
    tellAt,
  });
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText>
          {`Payout ${batch_id} (UGX ${total_amount}): the provider gave no answer. Check the provider portal first; nothing is re-sent from here.`}
        </ThemedText>
        <ReasonField of={reason} label="What you checked (required)" editable={!resolve.busy} />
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
        </Row>
        <Outcome of={resolve} />
      </Stack>
    </Card>
  );
}
