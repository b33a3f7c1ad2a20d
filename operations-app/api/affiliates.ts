// The partners and customers whom workers brought to the marketplace, and what they earn by them.

import { get, path, post, put, withQuery } from './request';

export const getMyAffiliates = () => get('/operations/affiliates/me');

export type CommissionFilters = { month?: string; entityType?: string; entityId?: string };

export const listMyAffiliateCommissions = (filters: CommissionFilters = {}) =>
  get(withQuery('/operations/affiliates/me/commissions', filters));

export const listAffiliateWorkers = () => get('/operations/affiliates/workers');

export const getWorkerAffiliates = (operatorId: string) =>
  get(path`/operations/affiliates/workers/${operatorId}`);

export const listWorkerAffiliateCommissions = (
  operatorId: string,
  filters: CommissionFilters = {},
) => get(withQuery(path`/operations/affiliates/workers/${operatorId}/commissions`, filters));

export const listAffiliateTransfers = () =>
  get('/operations/affiliates/assignments?transfersOnly=true');

export interface AffiliateTransfer {
  entityType: string;
  entityId: string;
  toOperatorId: string;
  reason: string;
}

export const transferAffiliate = (transfer: AffiliateTransfer) =>
  post('/operations/affiliates/transfer', transfer);

export const listAffiliatePeriods = () => get('/operations/affiliates/periods');

export const payAffiliatePeriod = (periodId: string, payrollReference: string) =>
  post(path`/operations/affiliates/periods/${periodId}/pay`, { payrollReference });

export const listUnallocatedCommissions = () => get('/operations/affiliates/unallocated');

export const getAffiliateRates = () => get('/operations/affiliates/rates');

export const setAffiliateRate = (rate: Record<string, unknown>) =>
  put('/operations/affiliates/rates', rate);
