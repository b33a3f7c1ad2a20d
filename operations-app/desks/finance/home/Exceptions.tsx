import { Badge, Button, formatUgx, ListGroup } from '@vemora/ui';
import type { FinanceException } from '../../../api/finance/financeRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { formatAge, joined, lastEightOrDash } from '../../../desk-kit/words';
import { NothingHere } from '../shared/NothingHere';
import { useFinancePlace } from '../shared/useFinancePlace';

/** Money problems, each with the way to its record. */
export function Exceptions({ of: problems }: { of: readonly FinanceException[] }) {
  const { open } = useFinancePlace();
  if (problems.length === 0) return <NothingHere title="No money problems found." />;
  return (
    <ListGroup>
      {problems.map((problem) => (
        <ListEntry key={`${problem.kind} ${problem.subject.id}`}>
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
      ))}
    </ListGroup>
  );
}
