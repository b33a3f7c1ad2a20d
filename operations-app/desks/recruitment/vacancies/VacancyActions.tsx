import { Button, Row, TextInput } from '@vemora/ui';
import type { RecruitmentVacancy } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DATE_HINT } from '../common/ugandaTime';
import { useVacancyMoves } from './useVacancyMoves';
import { lookOf } from './vacancyMoves';

interface Props {
  of: RecruitmentVacancy;
  /** Something is typed that isn't saved: a draft would be published without it. */
  unsaved: boolean;
}

/** The moves that the service offers for a vacancy, and its copy. */
export function VacancyActions({ of, unsaved }: Props) {
  const { move, duplicate, reason, closing } = useVacancyMoves(of);
  const { actions } = of;
  const busy = move.busy || duplicate.busy;
  const mustSave = unsaved && ['DRAFT', 'PENDING_PUBLICATION'].includes(of.status);
  const asks = move.opened && lookOf(move.opened.choice.action).asks;
  return (
    <>
      <Row wrap gap={2}>
        {actions.transitions.map((transition) => (
          <Button
            key={transition.action}
            size="sm"
            variant={lookOf(transition.action).button}
            disabled={busy || mustSave}
            onPress={() => move.open(transition)}
          >
            {transition.label}
          </Button>
        ))}
        {mustSave && <Note>Save the draft first.</Note>}
        {actions.duplicate && (
          <Button
            size="sm"
            variant="secondary"
            icon="copy"
            loading={duplicate.busy}
            disabled={busy}
            onPress={() => duplicate.run()}
          >
            Duplicate as a new draft
          </Button>
        )}
        <Outcome of={[move, duplicate]} tone="success" />
      </Row>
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
            {...closing.field('closesAt')}
          />
        )}
      </DecisionDialog>
    </>
  );
}
