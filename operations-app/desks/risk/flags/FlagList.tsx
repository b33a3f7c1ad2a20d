import { LoadingSkeleton } from '@vemora/ui';
import { useState } from 'react';
import { type RiskFlag, type RiskFlagDecision, reviewRiskFlag } from '../../../api/risk/risk';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { named } from '../../../desk-kit/outcome/outcome';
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

const nameOf = ({ pattern_type }: RiskFlag): string => sentenceCode(pattern_type);

/** The flags of one status. */
export function FlagList({ status }: { status: string }) {
  const read = useRead(riskFlags(status));
  const [decided, setDecided] = useState<RiskFlag>();
  const decide = useWrite({
    done: (_answer: unknown, { flag, decision }: Choice) =>
      `${nameOf(flag)}: ${FLAG_DECISIONS.find((one) => one.decision === decision)?.done ?? 'Recorded.'}`,
    restsOn: asSeen(riskFlags('OPEN'), (flags, { flag }: Choice) =>
      flags.find(({ flag_id }) => flag_id === flag.flag_id),
    ),
    send: ({ flag, decision }, { still }) => reviewRiskFlag(flag.flag_id, decision, still),
    failed: 'Could not update this flag.',
    refresh: ['risk-flags'],
    refreshAlways: true,
  });
  // A refusal may be about a flag that a colleague has taken off the list.
  const outcome = decided && decide.outcome && named(nameOf(decided), decide.outcome);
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
          told={{ about: decided?.flag_id, of: { outcome } }}
          empty={{ title: `No ${status.toLowerCase()} risk flags.` }}
        >
          {(flag) => (
            <FlagCard
              of={flag}
              busy={decide.busy}
              onDecide={(decision) => {
                setDecided(flag);
                decide.run({ flag, decision });
              }}
            />
          )}
        </RecordList>
      )}
    </DeskRead>
  );
}
