import { queryOptions } from '@tanstack/react-query';
import {
  getAdCampaignForOps,
  getAdDesk,
  getAdFinance,
  getHomeAuditDesk,
  listAdAuctionConfigs,
  listAdCampaignsForOps,
  listAdFindings,
  listAdLeadRules,
  listAdPrices,
  reconcileAds,
} from '../../api/advertising/advertising';

declare global {
  interface ReadFamilies {
    'ads-desk': true;
    'ads-prices': true;
    'ads-home-audit': true;
    'ads-auction': true;
    'ads-lead-rules': true;
    'ads-campaigns': true;
    'ads-review-content': true;
    'ads-findings': true;
    'ads-finance': true;
    'ads-reconcile': true;
  }
}

export const adDesk = queryOptions({ queryKey: ['ads-desk'], queryFn: getAdDesk });

/** @param vertical Empty for every one. */
export const adPrices = (vertical: string, includeHistory: boolean) =>
  queryOptions({
    queryKey: ['ads-prices', vertical, includeHistory],
    queryFn: () => listAdPrices({ vertical, includeHistory }),
  });

/** A costly report: read when somebody opens it or asks for it, and kept only while it is open. */
export const homeAudit = queryOptions({
  queryKey: ['ads-home-audit'],
  queryFn: getHomeAuditDesk,
  retry: false,
  refetchOnReconnect: false,
  gcTime: 0,
});

export const adAuctionConfigs = queryOptions({
  queryKey: ['ads-auction'],
  queryFn: listAdAuctionConfigs,
});

export const adLeadRules = queryOptions({
  queryKey: ['ads-lead-rules'],
  queryFn: listAdLeadRules,
});

export const adCampaigns = (state: string) =>
  queryOptions({
    queryKey: ['ads-campaigns', state],
    queryFn: () => listAdCampaignsForOps({ state }),
  });

export const campaignContent = (campaignId: string) =>
  queryOptions({
    queryKey: ['ads-review-content', campaignId],
    queryFn: () => getAdCampaignForOps(campaignId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const adFindings = (state: string) =>
  queryOptions({ queryKey: ['ads-findings', state], queryFn: () => listAdFindings(state) });

export const adFinance = queryOptions({
  queryKey: ['ads-finance'],
  queryFn: () => getAdFinance(),
  gcTime: 0,
});

/** Made only when somebody asks for it. */
export const adReconciliation = queryOptions({
  queryKey: ['ads-reconcile'],
  queryFn: () => reconcileAds(),
  enabled: false,
  retry: false,
  gcTime: 0,
});
