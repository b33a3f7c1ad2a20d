import { Badge, Button, formatDateTime, ThemedText } from '@vemora/ui';
import type { RiskFlag, RiskFlagDecision } from '../../../api/risk/risk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, orDash, sentenceCode } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';
import { FLAG_DECISIONS } from './flagWords';

interface Props {
  of: RiskFlag;
  /** One for all flags. */
  write: Pick<Write<unknown, never>, 'busy' | 'outcome'>;
  onDecide: (decision: RiskFlagDecision) => void;
}

/** One recommendation of the risk scan. */
export function FlagCard({ of: flag, write, onDecide }: Props) {
  const { status, reviewed_at } = flag;
  return (
    <ListEntry>
      <RecordLine
        title={sentenceCode(flag.pattern_type)}
        mark={<Badge tone={status === 'CONFIRMED' ? 'alert' : 'neutral'}>{status}</Badge>}
        lines={[
          joined(
            `${sentenceCode(flag.subject_type)} ${flag.subject_id}`,
            `score ${orDash(flag.score)}`,
            `raised ${formatDateTime(flag.created_at)}`,
          ),
        ]}
        actions={
          status === 'OPEN' &&
          FLAG_DECISIONS.map(({ decision, label, variant }) => (
            <Button
              key={decision}
              size="sm"
              variant={variant}
              disabled={write.busy}
              onPress={() => onDecide(decision)}
            >
              {label}
            </Button>
          ))
        }
      >
        <ThemedText variant="bodySmall">{flag.evidence_summary}</ThemedText>
        {status !== 'OPEN' && reviewed_at && (
          <ThemedText variant="bodySmall" tone="muted">
            {`Decided ${formatDateTime(reviewed_at)}`}
          </ThemedText>
        )}
      </RecordLine>
      <Outcome of={write} about={flag.flag_id} />
    </ListEntry>
  );
}
