import { useQueryClient } from '@tanstack/react-query';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentVacancy, VacancyMove } from '../../../api/recruitment/recruitmentRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText, errTextWithFields } from '../common/recruitmentWords';
import { fromKampala, toKampala } from '../common/ugandaTime';
import { recruitmentVacancy } from '../queries';
import { toForm } from './vacancyForm';
import { lookOf } from './vacancyMoves';

/** The moves of a vacancy and its copy, with what is typed for them. */
export function useVacancyMoves(vacancy: RecruitmentVacancy) {
  const { vacancyId } = vacancy;
  const queries = useQueryClient();
  const reason = useReason(3);
  const closing = useForm({ closesAt: toKampala(vacancy.closesAt) }, { of: vacancyId });
  const move = useDecision({
    form: asAtPress(closing),
    read: recruitmentVacancy(vacancyId),
    see: ({ vacancy: now }, _: VacancyMove) => ({
      version: now.version,
      status: now.status,
      ...toForm(now),
    }),
    send: async ({ choice: { action }, seen }) => {
      const { asks } = lookOf(action);
      const closesAt = asks === 'closing time' ? fromKampala(closing.values.closesAt) : undefined;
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
  return {
    duplicate,
    reason,
    closing,
    move: {
      ...move,
      open: (transition: VacancyMove) => {
        move.clear();
        duplicate.clear();
        closing.reset();
        move.open(transition);
      },
    },
  };
}
