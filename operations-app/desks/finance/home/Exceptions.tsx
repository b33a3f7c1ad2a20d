import { Badge, formatUgx } from '@vemora/ui';
import type { FinanceException } from '../../../api/finance/financeRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { formatAge, joined, lastEightOrDash } from '../../../desk-kit/words';
import { MoneyRecord } from '../shared/MoneyRecord';

/** Money problems, each with the way to its record. */
export function Exceptions({ of: problems }: { of: readonly FinanceException[] }) {
  return (
    <RecordList
      of={problems}
      rowKey={(problem) => `${problem.kind} ${problem.subject.id}`}
      empty={{ icon: 'receipt', title: 'No money problems found.' }}
    >
      {(problem) => (
        <MoneyRecord
          title={problem.label}
          mark={
            <Badge tone={problem.severity === 'HIGH' ? 'alert' : 'neutral'}>
              {problem.severity}
            </Badge>
          }
          lines={[
            joined(
              problem.reason,
              formatUgx(problem.amount),
              problem.provider,
              problem.state,
              `age ${formatAge(problem.age_ms)}`,
              problem.order_id && `order ${lastEightOrDash(problem.order_id)}`,
            ),
          ]}
          opens={{
            section: problem.open.tab,
            id: problem.open.id,
            name: lastEightOrDash(problem.subject.id),
            button: 'Investigate',
          }}
        />
      )}
    </RecordList>
  );
}
