import { Button, Row, TextInput } from '@vemora/ui';
import type { RecruitmentVacancy } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DATE_HINT } from '../common/ugandaTime';
import type { VacancyMoves } from './useVacancyMoves';
import { lookOf } from './vacancyMoves';

interface Props {
  of: RecruitmentVacancy;
  moves: VacancyMoves;
}

/** The moves that the service offers for a vacancy, and its copy. */
export function VacancyActions({ of, moves }: Props) {
  const { move, duplicate, reason, closing } = moves;
  const { actions } = of;
  const busy = move.busy || duplicate.busy;
  // Another press would make another copy.
  const copied = duplicate.outcome?.tone === 'info' && !!duplicate.outcome.text;
  const asks = move.opened && lookOf(move.opened.choice.action).asks;
  return (
    <>
      <Row wrap gap={2}>
        {actions.transitions.map((transition) => (
          <Button
            key={transition.action}
            size="sm"
            variant={lookOf(transition.action).button}
            disabled={busy}
            onPress={() => moves.open(transition, of)}
          >
            {transition.label}
          </Button>
        ))}
        {actions.duplicate && (
          <Button
            size="sm"
            variant="secondary"
            icon="copy"
            loading={duplicate.busy}
            disabled={busy || copied}
            onPress={() => duplicate.run()}
          >
            Duplicate as a new draft
          </Button>
        )}
      </Row>
      <Outcome of={[move, duplicate]} tone="success" />
      <DecisionDialog
        of={move}
        words={({ action, label }) => ({
          title: label,
          body: lookOf(action).text,
          confirmLabel: label,
          confirmVariant: lookOf(action).confirm,
        })}
        reason={asks === 'reason' ? reason : undefined}
        reasonLabel="Why is it closing? (staff only)"
      >
        {asks === 'closing time' && (
          <TextInput
            label="Applications close"
            helperText={`${DATE_HINT} Leave empty for no closing date.`}
            value={closing}
            onChangeText={moves.typeClosing}
            editable={!move.busy}
          />
        )}
      </DecisionDialog>
    </>
  );
}
