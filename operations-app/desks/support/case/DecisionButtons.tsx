import { Button } from '@vemora/ui';
import type { DecisionChoice } from './caseDecisions';
import type { CaseWork } from './useCaseWork';

interface Props {
  of: readonly DecisionChoice[];
  work: CaseWork;
}

/** Decisions on a case, each of which asks first. Most need the reason that is typed below the reply. */
export const DecisionButtons = ({ of: choices, work }: Props) =>
  choices.map(({ label, reasonOptional, ...choice }) => (
    <Button
      key={label}
      variant="secondary"
      size="sm"
      disabled={work.busy || !(reasonOptional || work.forms.reason.values.reason.trim())}
      onPress={() => work.decide.open(choice)}
    >
      {label}
    </Button>
  ));
