import { queryOptions } from '@tanstack/react-query';
import { listMerchantAccounts, listRiderAccounts } from '../../api/accounts/accounts';
import { listSettlementBatches } from '../../api/accounts/settlements';

declare global {
  interface ReadFamilies {
    // Shared with the tools for merchant accounts: a write of either desk refreshes both.
    'merchant-accounts': true;
    'rider-accounts': true;
    'settlement-batches': true;
  }
}

export const merchantAccounts = queryOptions({
  queryKey: ['merchant-accounts'],
  queryFn: listMerchantAccounts,
});

export const riderAccounts = queryOptions({
  queryKey: ['rider-accounts'],
  queryFn: listRiderAccounts,
});

export type PartyType = 'MERCHANT' | 'RIDER';

export const settlementBatches = (partyType: PartyType, partyId: string) =>
  queryOptions({
    queryKey: ['settlement-batches', partyType, partyId],
    queryFn: () => listSettlementBatches(partyType, partyId),
  });
