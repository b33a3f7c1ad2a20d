import { type QueryClient, queryOptions } from '@tanstack/react-query';
import { listPartnerSupportChats } from '../../api/support/partnerSupportChats';
import {
  getSupportCaseDetail,
  getSupportDesk,
  type SupportCaseAction,
  type SupportCaseChange,
  type SupportCaseRecord,
  type SupportDeskView,
  supportCaseAction,
} from '../../api/support/support';
import { answeredRecord } from '../../desk-kit/write/replaceAnswer';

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
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: 30_000,
  });

export const supportCase = (caseId: string) =>
  queryOptions({
    queryKey: ['support-case', caseId],
    queryFn: () => getSupportCaseDetail(caseId),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: 20_000,
    retry: false,
  });

/** Who writes to Support; the inbox reads them by its own search. */
export const partnerSupportChats = queryOptions({
  queryKey: ['partner-support-chats', 'names'],
  queryFn: listPartnerSupportChats,
});

/** Every write on a case. */
export const changeCase = (
  queries: QueryClient,
  caseId: string,
  action: SupportCaseAction,
  change: SupportCaseChange,
): Promise<SupportCaseRecord> =>
  answeredRecord(
    queries,
    supportCase(caseId),
    () => supportCaseAction(caseId, action, change),
    change.expectedVersion !== undefined,
  );
