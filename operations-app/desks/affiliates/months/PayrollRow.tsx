import { Badge, formatDateTime, formatUgx } from '@vemora/ui';
import type { WorkerPeriod } from '../../../api/affiliates/affiliates';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined } from '../../../desk-kit/words';
import { paidWords } from '../own/PeriodLine';

function payrollState({ status, paidVia }: WorkerPeriod): string {
  if (status === 'PAID') return paidVia ? 'Paid' : 'Recorded as paid (before payroll)';
  return status === 'PAYING' ? 'Being paid' : 'Waiting for payroll';
}

/** A worker's closed month, as Finance sees it. */
export const PayrollRow = ({ period }: { period: WorkerPeriod }) => (
  <RecordLine
    title={`${period.workerName || 'Worker'} · ${period.month}`}
    mark={
      <Badge tone={period.status === 'PAID' ? 'healthy' : 'neutral'}>{payrollState(period)}</Badge>
    }
    lines={[
      joined(
        formatUgx(period.total),
        period.status === 'PAYING' &&
          period.paidAmount &&
          `paid so far ${formatUgx(period.paidAmount)}`,
        period.status === 'PAID'
          ? `paid ${paidWords(period)}`
          : `closed ${formatDateTime(period.closedAt)}`,
      ),
    ]}
  />
);
