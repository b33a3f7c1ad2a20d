import { LoadingSkeleton } from '@vemora/ui';
import { type RiskFlag, type RiskFlagDecision, reviewRiskFlag } from '../../../api/risk/risk';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { riskFlags } from '../queries';
import { FlagCard } from './FlagCard';
import { FLAG_DECISIONS } from './flagWords';

const ERROR_TITLE = "Couldn't load risk flags";

interface Choice {
  flag: RiskFlag;
  decision: RiskFlagDecision;
}

/** The flags of one status. */
export function FlagList({ status }: { status: string }) {
  const read = useRead(riskFlags(status));
  const decide = useWrite({
    done: (_answer: unknown, { decision }: Choice) =>
      FLAG_DECISIONS.find((one) => one.decision === decision)?.done ?? 'Recorded.',
    restsOn: asSeen(riskFlags('OPEN'), (flags, { flag }: Choice) =>
      flags.find(({ flag_id }) => flag_id === flag.flag_id),
    ),
    send: ({ flag, decision }, { still }) => reviewRiskFlag(flag.flag_id, decision, still),
    failed: 'Could not update this flag.',
    refresh: ['risk-flags'],
    refreshAlways: true,
    of: ({ flag }) => ({ id: flag.flag_id, name: sentenceCode(flag.pattern_type) }),
  });
  return (
    <DeskRead
      of={read}
      errorTitle={ERROR_TITLE}
      staleTitle={ERROR_TITLE}
      skeleton={<LoadingSkeleton label="Loading risk flags" />}
      compact
    >
      {(flags) => (
        <RecordList
          of={flags}
          rowKey="flag_id"
          empty={{ title: `No ${status.toLowerCase()} risk flags.` }}
        >
          {(flag) => (
            <FlagCard
              of={flag}
              write={decide}
              onDecide={(decision) => decide.run({ flag, decision })}
            />
          )}
        </RecordList>
      )}
    </DeskRead>
  );
}
