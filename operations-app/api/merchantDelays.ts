import { get, path, post } from './request';

export const listMerchantDelays = (status = 'OPEN') =>
  get(path`/operations/merchant-delays?status=${status}`);

export type MerchantDelayDecision = { reason: string } & (
  | { outcome: 'RELEASE_AND_REDISPATCH' | 'CLOSE' }
  | { outcome: 'EXTEND_DEADLINE'; extend_minutes: number }
  | {
      outcome: 'CANCEL_LINE';
      merchant_confirmed: boolean;
      customer_confirmed: boolean;
      refund_confirmed: boolean;
      refund_note?: string;
    }
);

export const resolveMerchantDelay = (flagId: string, decision: MerchantDelayDecision) =>
  post(path`/operations/merchant-delays/${flagId}/resolve`, decision);

export const resolveMerchantDelaysBulk = (
  decision: MerchantDelayDecision & { flag_ids: string[] },
) => post('/operations/merchant-delays/bulk-resolve', decision);
