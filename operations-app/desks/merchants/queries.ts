import { queryOptions } from '@tanstack/react-query';
import { listRejectionReasons } from '../../api/applications/applications';
import {
  getAssetEntitlements,
  getProgrammeSettings,
  getReviewFigures,
  listApplicationAppeals,
  listCategoryOptions,
  listClosureRequests,
  listMotorsBusinesses,
  listOwnershipRequests,
  listPayoutAccounts,
  listSellingPermissions,
  listUnclassifiedMerchants,
  listWaitingEntitlements,
  type PayoutState,
} from '../../api/merchants/merchantTools';

declare global {
  interface ReadFamilies {
    // The list of merchant accounts stands in it too: a write of either desk refreshes both.
    'merchant-accounts': true;
  }
}

export const ownershipRequests = queryOptions({
  queryKey: ['merchant-accounts', 'ownership'],
  queryFn: async () => (await listOwnershipRequests()).requests ?? [],
  meta: { oldAnswer: 'goes when failed' },
});

export const payoutAccounts = (state: PayoutState) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'payout-verification', state],
    queryFn: () => listPayoutAccounts(state),
    meta: { oldAnswer: 'goes when failed' },
  });

export const closureRequests = queryOptions({
  queryKey: ['merchant-accounts', 'closures'],
  queryFn: async () => (await listClosureRequests()).requests ?? [],
  meta: { oldAnswer: 'goes when failed' },
});

export const applicationAppeals = queryOptions({
  queryKey: ['merchant-accounts', 'appeals'],
  queryFn: async () => (await listApplicationAppeals()).appeals ?? [],
  meta: { oldAnswer: 'goes when failed' },
});

export const rejectionReasons = queryOptions({
  queryKey: ['merchant-accounts', 'reasons'],
  queryFn: async () => (await listRejectionReasons()).reasons ?? [],
});

export const programmeSettings = queryOptions({
  queryKey: ['merchant-accounts', 'settings'],
  queryFn: getProgrammeSettings,
});

export const reviewFigures = queryOptions({
  queryKey: ['merchant-accounts', 'analytics'],
  queryFn: getReviewFigures,
});

export const unclassifiedMerchants = queryOptions({
  queryKey: ['merchant-accounts', 'unclassified'],
  queryFn: listUnclassifiedMerchants,
  meta: { oldAnswer: 'goes when failed' },
});

export const categoryOptions = (merchantId: string) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'classification-options', merchantId],
    queryFn: () => listCategoryOptions(merchantId),
  });

// A wrong id and a missing right don't change by asking twice.
const once = { retry: false } as const;

export const waitingEntitlements = queryOptions({
  queryKey: ['merchant-accounts', 'asset-review'],
  queryFn: listWaitingEntitlements,
  ...once,
});

export const assetEntitlements = (merchantId: string) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'asset-entitlements', merchantId],
    queryFn: () => getAssetEntitlements(merchantId),
    meta: { oldAnswer: 'goes when failed' },
    ...once,
  });

export const sellingPermissions = (merchantId: string) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'business-categories', merchantId],
    queryFn: () => listSellingPermissions(merchantId),
    meta: { oldAnswer: 'goes when failed' },
    ...once,
  });

export const motorsBusinesses = (status: string, search: string, offset: number) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'motors-approvals', status, search, offset],
    queryFn: () => listMotorsBusinesses(status, search, offset),
    meta: { oldAnswer: 'goes when failed' },
    ...once,
  });

export const motorsBusiness = (merchantId: string) =>
  queryOptions({
    queryKey: ['merchant-accounts', 'motors-approval', merchantId],
    queryFn: () => getAssetEntitlements(merchantId),
    meta: { oldAnswer: 'goes when failed' },
    ...once,
    refetchOnMount: 'always',
  });
