import { pathSegment } from '../../account/pathSegment';
import { readRecord, type ServiceRequest } from '../../chat/serviceRequest';
import type { FinancialAccount, FinancialAccountsApi } from '../../payments/financialAccount';
import type { PayoutCardApi, PayoutSummary } from '../payoutRecords';
import type { BdpDashboard, BdpOverview } from './partnerRecords';

// Each host knows what its service answers; the members only name it.

/** @param base What the partner's paths begin with. */
export const makePartnerApi = (request: ServiceRequest, base: string) => ({
  overview: () => readRecord<BdpOverview>(request, base),
  dashboard: () => readRecord<BdpDashboard>(request, `${base}/dashboard`),
  apply: async (application: { fullName: string; phoneNumber: string }) =>
    (await request(`${base}/apply`, { method: 'POST', body: application })) as BdpOverview,
});

export function makePartnerAccountsApi(
  request: ServiceRequest,
  base: string,
): FinancialAccountsApi {
  const accounts = `${base}/payout-accounts`;
  const accountPath = (accountId: string) => `${accounts}/${pathSegment(accountId)}`;
  return {
    list: () => readRecord<FinancialAccount[]>(request, accounts),
    add: async (body) => request(accounts, { method: 'POST', body }),
    setDefault: async (accountId: string, code?: string) =>
      request(`${accountPath(accountId)}/default`, { method: 'POST', body: { code } }),
    remove: async (accountId) => request(accountPath(accountId), { method: 'DELETE' }),
    requestChangeCode: async () =>
      (await request(`${accounts}/change-code`, { method: 'POST', body: {} })) as {
        sentTo: string;
      },
  };
}

export const makePartnerPayoutsApi = (request: ServiceRequest, base: string): PayoutCardApi => ({
  get: () => readRecord<PayoutSummary>(request, `${base}/payouts`),
  request: async (amount, idempotencyKey) =>
    (await request(`${base}/payouts/request`, {
      method: 'POST',
      body: { amount, idempotencyKey },
    })) as PayoutSummary,
});
