import { type QueryClient, queryOptions } from '@tanstack/react-query';
import { OfflineAuthoritativeActionError } from '@vemora/ui';
import {
  getSupportCaseDetail,
  getSupportDesk,
  type SupportCaseAction,
  type SupportCaseChange,
  type SupportCaseRecord,
  type SupportDeskView,
  supportCaseAction,
} from '../../api/support';
import { refreshFamilies } from '../../desk-kit/write/refreshFamilies';
import { replaceAnswer } from '../../desk-kit/write/replaceAnswer';

declare global {
  interface ReadFamilies {
    'partner-support-chats': true;
    'support-case': true;
    'support-desk': true;
  }
}

export const supportDesk = (view: SupportDeskView) =>
  queryOptions({
    queryKey: ['support-desk', view],
    queryFn: () => getSupportDesk(view),
    refetchInterval: 30_000,
  });

export const supportCase = (caseId: string) =>
  queryOptions({
    queryKey: ['support-case', caseId],
    queryFn: () => getSupportCaseDetail(caseId),
    refetchInterval: 20_000,
    retry: false,
  });

/** Every write on a case. Its answer is the case from then on; without one the case is read again. */
export async function changeCase(
  queries: QueryClient,
  caseId: string,
  action: SupportCaseAction,
  change: SupportCaseChange,
): Promise<SupportCaseRecord> {
  try {
    const answer = await supportCaseAction(caseId, action, change);
    await replaceAnswer(queries, supportCase(caseId), answer);
    return answer;
  } catch (error) {
    // Without a connection nothing was sent, and nothing can be read.
    const wasSent = !(error instanceof OfflineAuthoritativeActionError);
    if (wasSent) refreshFamilies(queries, [['support-case', caseId]]);
    throw error;
  }
}
