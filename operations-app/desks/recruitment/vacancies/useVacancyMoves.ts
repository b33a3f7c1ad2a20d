import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentVacancy, VacancyMove } from '../../../api/recruitment/recruitmentRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText, errTextWithFields } from '../common/recruitmentWords';
import { fromKampala, toKampala } from '../common/ugandaTime';
import { recruitmentVacancy } from '../queries';
import { toForm } from './vacancyForm';
import { lookOf } from './vacancyMoves';

/** The moves of a vacancy and its copy, with what is typed for them. */
export function useVacancyMoves(vacancyId: string) {
  const queries = useQueryClient();
  const reason = useReason(3);
  const [closing, setClosing] = useState({ action: '', text: '' });
  const move = useDecision({
    read: recruitmentVacancy(vacancyId),
    see: ({ vacancy }, _: VacancyMove) => ({
      version: vacancy.version,
      status: vacancy.status,
      ...toForm(vacancy),
    }),
    // It moves as it is stored.
    of: vacancyId,
    send: async ({ choice: { action }, seen }) => {
      const { asks } = lookOf(action);
      const closesAt = asks === 'closing time' ? fromKampala(closing.text) : undefined;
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
  const clear = () => {
    duplicate.clear();
    move.clear();
  };
  return {
    move,
    duplicate,
    reason,
    closing: closing.text,
    typeClosing: (text: string) => setClosing((now) => ({ ...now, text })),
    /** What the last of them came to is over. */
    clear,
    open: (transition: VacancyMove, { closesAt }: RecruitmentVacancy) => {
      // A closing time that was refused is there to be mended.
      const refused = move.outcome?.tone === 'alert' && closing.action === transition.action;
      if (!refused) setClosing({ action: transition.action, text: toKampala(closesAt) });
      clear();
      move.open(transition);
    },
  };
}

export type VacancyMoves = ReturnType<typeof useVacancyMoves>;
