import { useQueryClient } from '@tanstack/react-query';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { type Sending, useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { errTextWithFields } from '../common/recruitmentWords';
import { recruitmentApplication } from '../queries';

type Call = (sending: Pick<Sending, 'keyFor'>) => Promise<RecruitmentApplication>;

/** The one write of an open application: its panels give it the call to make. */
export type Act = Write<RecruitmentApplication, Call>;

export function useAct(applicationId: string): Act {
  const queries = useQueryClient();
  return useWrite({
    send: (call: Call, sending) =>
      answeredRecord(queries, recruitmentApplication(applicationId), () => call(sending)),
    done: 'Saved.',
    failed: errTextWithFields,
    refresh: [
      'recruitment-applications',
      'recruitment-dashboard',
      'recruitment-approvals',
      'recruitment-interviews',
    ],
  });
}
