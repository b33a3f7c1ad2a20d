import { formatDateTime, formatUgx, Stack } from '@vemora/ui';
import type { EarningRecord } from '../../../api/compensation/compensation';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { codeLabels, joined, orDash } from '../../../desk-kit/words';
import { percentText } from '../../affiliates/shared/percentText';

const EARNING_STATUS_LABEL = {
  ACCRUED: 'Pending (month open)',
  FINALIZED: 'Payable (month closed)',
  PAID: 'Paid',
  REVERSED: 'Reversed',
};
const statusText = codeLabels(EARNING_STATUS_LABEL, (code) => code);

/** One share, with its calculation. */
export function EarningEntry({ of: record }: { of: EarningRecord }) {
  const adjustment = record.kind === 'ADJUSTMENT';
  return (
    <ListEntry>
      <Stack gap={0} testID={`earn-record-${record.commissionId}`}>
        <RecordLine
          title={`${record.label || 'Earning'}${adjustment ? ' - adjustment' : ''} · order ${orDash(record.source?.orderId)}`}
          lines={[
            joined(
              `Earned ${record.originalEarnedAt ? formatDateTime(record.originalEarnedAt) : '-'}`,
              adjustment && `adjusted ${formatDateTime(record.recordedAt)}`,
              `payroll month ${orDash(record.payrollMonth)}${
                record.carriedFromMonth ? ` (carried from ${record.carriedFromMonth})` : ''
              }`,
            ),
            record.grossBase && grossWords(record),
            joined(
              `Base ${formatUgx(record.base)} × ${percentText(record.rate)} = ${formatUgx(record.calculated)}`,
              `reversed ${formatUgx(record.reversed)}`,
              `net ${formatUgx(record.net)}`,
            ),
            joined(
              statusText(record.status),
              record.payrollReference && `payroll ${record.payrollReference}`,
              record.note,
            ),
          ]}
        />
      </Stack>
    </ListEntry>
  );
}

const grossWords = ({ grossBase, collectionFee, collectionFeeStatus }: EarningRecord): string => {
  const waits = collectionFeeStatus === 'PENDING' ? ' (waiting for the actual fee)' : '';
  return `Vemora earned ${formatUgx(grossBase)} · collection fee ${formatUgx(collectionFee ?? 0)}${waits}`;
};
