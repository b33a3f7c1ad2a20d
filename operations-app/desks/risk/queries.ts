import { type QueryClient, queryOptions } from '@tanstack/react-query';
import { listHandoffExceptions } from '../../api/risk/handoffExceptions';
import { listMerchantDelays } from '../../api/risk/merchantDelays';
import {
  getRiskCase,
  getRiskDesk,
  listRiskFlags,
  type RiskCaseAction,
  type RiskCaseChange,
  type RiskCaseRecord,
  type RiskDeskView,
  riskCaseAction,
} from '../../api/risk/risk';
import { answeredRecord } from '../../desk-kit/write/replaceAnswer';

declare global {
  interface ReadFamilies {
    'handoff-exceptions': true;
    'merchant-delays': true;
    'risk-case': true;
    'risk-desk': true;
    'risk-flags': true;
  }
}

export const riskDesk = (view: RiskDeskView) =>
  queryOptions({
    queryKey: ['risk-desk', view],
    queryFn: () => getRiskDesk(view),
    meta: { oldAnswer: 'goes when refused' },
    refetchInterval: 60_000,
  });

export const riskCase = (flagId: string) =>
  queryOptions({
    queryKey: ['risk-case', flagId],
    queryFn: () => getRiskCase(flagId),
    meta: { oldAnswer: 'goes when failed' },
    retry: false,
  });

/** Every action on a case, except the second worker's on a proposed violation. */
export const changeRiskCase = (
  queries: QueryClient,
  flagId: string,
  action: RiskCaseAction,
  change: RiskCaseChange,
): Promise<RiskCaseRecord> =>
  answeredRecord(queries, riskCase(flagId), () => riskCaseAction(flagId, action, change), true);

export const riskFlags = (status: string) =>
  queryOptions({ queryKey: ['risk-flags', status], queryFn: () => listRiskFlags(status) });

export const openHandoffExceptions = queryOptions({
  queryKey: ['handoff-exceptions', 'OPEN'],
  queryFn: () => listHandoffExceptions('OPEN'),
});

export const openMerchantDelays = queryOptions({
  queryKey: ['merchant-delays', 'OPEN'],
  queryFn: () => listMerchantDelays('OPEN'),
  refetchInterval: 30_000,
});
