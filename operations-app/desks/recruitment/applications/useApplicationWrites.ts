import { useQueryClient } from '@tanstack/react-query';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { errTextWithFields } from '../common/recruitmentWords';
import { recruitmentApplication } from '../queries';

/** What the writes of an open application have in common: each answers with it as it is from then on. */
export function useApplicationWrites(applicationId: string) {
  const queries = useQueryClient();
  return {
    every: {
      done: 'Saved.',
      failed: errTextWithFields,
      refresh: [
        'recruitment-applications',
        'recruitment-dashboard',
        'recruitment-approvals',
        'recruitment-interviews',
      ],
    } as const,
    /** Sends one, and shows its answer. */
    answered: (send: () => Promise<RecruitmentApplication>) =>
      answeredRecord(queries, recruitmentApplication(applicationId), send),
  };
}
