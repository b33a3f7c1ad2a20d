import { Button } from '@vemora/ui';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { type DecisionChoice, decisionWords } from './caseDecisions';
import type { CaseWork } from './useCaseWork';

interface Props {
  of: readonly DecisionChoice[];
  work: CaseWork;
  /** The one of the case's decisions that tells its outcome beside these buttons. */
  decision: CaseWork['decide'];
}

/** Decisions on a case, each of which asks first. Most need the reason that is typed below the reply. */
export function DecisionButtons({ of: choices, work, decision }: Props) {
  const { reason } = work.forms.reason.values;
  return (
    <>
      {choices.map(({ label, reasonOptional, ...choice }) => (
        <Button
          key={label}
          variant="secondary"
          size="sm"
          disabled={work.busy || !(reasonOptional || reason.trim())}
          onPress={() => decision.open(choice)}
        >
          {label}
        </Button>
      ))}
      <DecisionDialog
        of={decision}
        words={(choice) => decisionWords(choice, reason)}
        changed="This case changed. Review it again before deciding."
      />
    </>
  );
}
