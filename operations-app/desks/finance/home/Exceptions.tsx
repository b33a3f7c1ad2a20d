import { Badge, Button, formatUgx } from '@vemora/ui';
import type { FinanceException } from '../../../api/finance/financeRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { formatAge, joined, lastEightOrDash } from '../../../desk-kit/words';
import { useFinancePlace } from '../shared/useFinancePlace';

/** Money problems, each with the way to its record. */
export function Exceptions({ of: problems }: { of: readonly FinanceException[] }) {
  const { open } = useFinancePlace();
  return (
    <RecordList
      of={problems}
      rowKey={(problem) => `${problem.kind} ${problem.subject.id}`}
      empty={{ icon: 'receipt', title: 'No money problems found.' }}
    >
      {(problem) => (
        <ListEntry>
          <RecordLine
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
            actions={
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`Investigate ${lastEightOrDash(problem.subject.id)}`}
                {...open(problem.open.tab, problem.open.id)}
              >
                Investigate
              </Button>
            }
          />
        </ListEntry>
      )}
    </RecordList>
  );
}
