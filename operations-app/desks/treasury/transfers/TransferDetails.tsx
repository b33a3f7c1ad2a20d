import { Button, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { TransferFee, TreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordId } from '../../../desk-kit/record/RecordId';
import {
  joined,
  lastEight,
  lowerCode,
  orDash,
  sentenceCodeFirstKept,
} from '../../../desk-kit/words';
import { EvidenceRow } from '../evidence/EvidenceRow';
import { formatAmount, roleLabel } from '../treasuryWords';

interface Props {
  of: TreasuryTransfer;
  busy: boolean;
  onReverseFee: (feeId: string) => void;
}

/** Everything behind a transfer: where its money comes from, how it was booked, and what proves it. */
export function TransferDetails({ of: transfer, busy, onReverseFee }: Props) {
  const money = (amount: string) => formatAmount(amount, transfer.currency);
  const mayReverseFees = transfer.actions.includes('reverse_fee');
  return (
    <Stack gap={3}>
      <RecordId of="Transfer" id={transfer.transfer_id} />
      <Group
        title={`Allocations (${orDash(transfer.allocation_count)})`}
        rows={transfer.allocations}
        draw={({ order_id, order_line_id, merchant_name, amount }) => (
          <Note key={order_line_id}>
            {joined(
              `Order ${lastEight(order_id)}`,
              `line ${lastEight(order_line_id)}`,
              `${merchant_name}: ${money(amount)}`,
            )}
          </Note>
        )}
      />
      <Group
        title="Ledger"
        rows={transfer.ledger_entries}
        draw={(entry) => (
          <Note key={entry.entry_id}>
            {joined(
              [entry.side, entry.account_type, entry.account_ref, money(entry.amount)]
                .filter(Boolean)
                .join(' '),
              `${entry.entry_type}${entry.reverses_entry_id ? ' (reversal)' : ''}`,
            )}
          </Note>
        )}
      />
      <Group
        title="Actual fees"
        rows={transfer.fees}
        draw={(fee) => (
          <ActionsBeside
            key={fee.fee_id}
            actions={
              mayReverseFees &&
              !fee.reversed_at && (
                <Button
                  variant="secondary"
                  size="sm"
                  disabled={busy}
                  onPress={() => onReverseFee(fee.fee_id)}
                >
                  Reverse fee
                </Button>
              )
            }
          >
            <Note>{feeWords(fee)}</Note>
          </ActionsBeside>
        )}
      />
      <Group
        title="Evidence"
        rows={transfer.evidence}
        draw={(evidence) => <EvidenceRow key={evidence.evidence_id} of={evidence} />}
      />
      <Group
        title="Statement matches"
        rows={transfer.statement_matches}
        draw={({ line_id, value_date, amount, reference }) => (
          <Note key={line_id}>
            {[formatDateTime(value_date), money(amount), reference].filter(Boolean).join(' ')}
          </Note>
        )}
      />
      <Group
        title="Discrepancies"
        rows={transfer.discrepancies}
        draw={({ discrepancy_id, kind, status, detail }) => (
          <Note key={discrepancy_id}>
            {joined(sentenceCodeFirstKept(kind), lowerCode(status), detail)}
          </Note>
        )}
      />
      <Group
        title="History"
        rows={transfer.history}
        draw={({ at, action, to, actor_role }) => (
          <Note key={`${at} ${action}`}>
            {joined(
              formatDateTime(at),
              to ? `${action} → ${to}` : action,
              actor_role && roleLabel(actor_role),
            )}
          </Note>
        )}
      />
    </Stack>
  );
}

const feeWords = (fee: TransferFee) =>
  joined(
    `${sentenceCodeFirstKept(fee.kind)} ${formatAmount(fee.amount, fee.currency)}`,
    `charged to ${sentenceCodeFirstKept(fee.charged_to)}`,
    formatDateTime(fee.recorded_at),
    fee.reversed_at && `reversed: ${fee.reversal_reason ?? ''}`,
  );

/** Records of one kind under their heading; nothing where there are none. */
const Group = <Row,>({
  title,
  rows = [],
  draw,
}: {
  title: string;
  rows?: readonly Row[];
  draw: (row: Row) => ReactNode;
}) =>
  rows.length > 0 && (
    <Stack gap={1}>
      <ThemedText variant="label">{title}</ThemedText>
      {rows.map(draw)}
    </Stack>
  );
