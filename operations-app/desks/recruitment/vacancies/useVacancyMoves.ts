import { useQueryClient } from '@tanstack/react-query';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentVacancy, VacancyMove } from '../../../api/recruitment/recruitmentRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import type { Kind } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText, errTextWithFields } from '../common/recruitmentWords';
import { fromKampala, toKampala } from '../common/ugandaTime';
import { recruitmentVacancy } from '../queries';
import { toForm } from './vacancyForm';
import { lookOf } from './vacancyMoves';

const CLOSING_TIME: Kind<string> = {
  read: (text) => fromKampala(text) ?? undefined,
  says: 'Enter the closing date as YYYY-MM-DD HH:MM, or leave it empty for no closing date.',
};

/** The moves of a vacancy and its copy, with what is typed for them. */
export function useVacancyMoves({ vacancyId, closesAt }: RecruitmentVacancy) {
  const queries = useQueryClient();
  const reason = useReason(3);
  const closing = useForm(
    { closesAt: toKampala(closesAt) },
    { of: vacancyId, kinds: { closesAt: CLOSING_TIME } },
  );
  const move = useDecision({
    form: closing,
    read: recruitmentVacancy(vacancyId),
    see: ({ vacancy }, _: VacancyMove) => ({
      version: vacancy.version,
      status: vacancy.status,
      ...toForm(vacancy),
    }),
    send: ({ choice: { action }, seen }) => {
      const { asks } = lookOf(action);
      const body = {
        expectedVersion: seen.version,
        reason: asks === 'reason' ? reason.typed : '',
        closesAt: asks === 'closing time' ? closing.toSend('closesAt', null) : undefined,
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
  return { move, duplicate, reason, closing };
}
