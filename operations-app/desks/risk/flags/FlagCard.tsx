import { Badge, Button, formatDateTime, ThemedText } from '@vemora/ui';
import { type RiskFlag, type RiskFlagDecision, reviewRiskFlag } from '../../../api/risk/risk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, orDash, sentenceCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { riskFlags } from '../queries';
import { FLAG_DECISIONS } from './flagWords';

/** One recommendation of the risk scan. Several can be decided at the same time. */
export function FlagCard({ of: flag }: { of: RiskFlag }) {
  const { flag_id, status, reviewed_at } = flag;
  const decide = useWrite({
    done: (_answer: unknown, decision: RiskFlagDecision) =>
      FLAG_DECISIONS.find((one) => one.decision === decision)?.done ?? 'Recorded.',
    restsOn: asSeen(riskFlags('OPEN'), (flags) => flags.find((one) => one.flag_id === flag_id)),
    send: (decision, { still }) => reviewRiskFlag(flag_id, decision, still),
    failed: 'Could not update this flag.',
    refresh: ['risk-flags'],
    refreshAlways: true,
  });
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
              disabled={decide.busy}
              onPress={() => decide.run(decision)}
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
      {/* A success goes with its row: until then it would only push the buttons below away. */}
      {decide.outcome?.tone === 'alert' && <Outcome of={decide} />}
    </ListEntry>
  );
}
