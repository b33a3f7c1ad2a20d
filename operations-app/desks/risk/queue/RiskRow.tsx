import { Badge, Button } from '@vemora/ui';
import type { RiskSignalRow } from '../../../api/risk/risk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { formatAge, joined, lastSix, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { SignalBadges } from '../SignalBadges';

/** One signal of the queue. */
export function RiskRow({ of: signal }: { of: RiskSignalRow }) {
  const { flag_id: flagId, subject_type, label, category, age_ms, evidence_summary } = signal;
  const { linkTo } = useAppNavigation();
  return (
    <ListEntry>
      <RecordLine
        title={joined(`#${lastSix(flagId)}`, sentenceCodeFirstKept(subject_type), label)}
        mark={
          <>
            <SignalBadges {...signal} />
            {signal.escalated && <Badge>Escalated</Badge>}
          </>
        }
        lines={[joined(category, `age ${formatAge(age_ms)}`, evidence_summary)]}
        actions={
          <Button variant="secondary" size="sm" {...linkTo('RiskCase', { flagId })}>
            Open case
          </Button>
        }
      />
    </ListEntry>
  );
}
