import { useQueryClient } from '@tanstack/react-query';
import { Button, Row, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentVacancy, VacancyMove } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText, errTextWithFields } from '../common/recruitmentWords';
import { DATE_HINT, fromKampala, toKampala } from '../common/ugandaTime';
import { recruitmentVacancy } from '../queries';
import { lookOf } from './vacancyMoves';

/** The moves that the service offers for a vacancy, and its copy. */
export function VacancyActions({ of }: { of: RecruitmentVacancy }) {
  const { vacancyId, actions } = of;
  const queries = useQueryClient();
  const reason = useReason(3);
  const [closing, setClosing] = useState('');
  const move = useDecision({
    read: recruitmentVacancy(vacancyId),
    see: ({ vacancy }, _: VacancyMove) => ({ version: vacancy.version }),
    send: async ({ choice: { action }, seen }) => {
      const { asks } = lookOf(action);
      const closesAt = asks === 'closing time' ? fromKampala(closing) : undefined;
      if (asks === 'closing time' && closesAt === undefined) {
        throw new Error(
          'Enter the closing date as YYYY-MM-DD HH:MM, or leave it empty for no closing date.',
        );
      }
      const body = {
        expectedVersion: seen.version,
        reason: asks === 'reason' ? reason.typed : '',
        closesAt,
      };
      return answeredRecord(queries, recruitmentVacancy(vacancyId), () =>
        recruitmentApi.vacancyAction(vacancyId, action, body),
      );
    },
    done: (_, { choice }) => `${choice.label}: done.`,
    failed: errTextWithFields,
    refresh: ['recruitment-vacancies', 'recruitment-dashboard'],
  });
  const duplicate = useWrite({
    send: () => recruitmentApi.duplicateVacancy(vacancyId),
    done: 'A copy was created as a new draft. Find it in the vacancy list.',
    failed: errText,
    refresh: ['recruitment-vacancies'],
  });
  const busy = move.busy || duplicate.busy;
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
            onPress={() => {
              duplicate.clear();
              move.clear();
              setClosing(toKampala(of.closesAt));
              move.open(transition);
            }}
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
            disabled={busy}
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
        onDone={reason.clear}
      >
        {asks === 'closing time' && (
          <TextInput
            label="Applications close"
            helperText={`${DATE_HINT} Leave empty for no closing date.`}
            value={closing}
            onChangeText={setClosing}
            editable={!move.busy}
          />
        )}
      </DecisionDialog>
    </>
  );
}
