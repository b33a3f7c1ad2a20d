import { requestKey } from '@vemora/ui';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { useApplicationWrites } from './useApplicationWrites';

/** @param key By which the service knows a message again. */
type Call = (key: string) => Promise<RecruitmentApplication>;

/** The one write of an open application: its panels give it the call to make. */
export type Act = Write<RecruitmentApplication, Call>;

export function useAct(applicationId: string): Act {
  const { every, answered } = useApplicationWrites(applicationId);
  return useWrite({
    ...every,
    of: applicationId,
    newKey: () => requestKey(10),
    send: (call: Call, { key }) => answered(() => call(key)),
  });
}
