import { queryOptions } from '@tanstack/react-query';
import { getAssistantTelemetry } from '../../api/catalogueReview/assistantTelemetry';
import {
  getEffectiveConfiguration,
  getProductImpact,
  searchCatalogueProducts,
} from '../../api/catalogueReview/catalogueDiagnostics';
import {
  listCatalogueProposals,
  type ProposalStatus,
} from '../../api/catalogueReview/catalogueProposals';
import { getMerchantActivation } from '../../api/catalogueReview/merchantActivation';

declare global {
  interface ReadFamilies {
    'ops-catalogue-proposals': true;
    'ops-activation': true;
    'ops-assistant-telemetry': true;
    'ops-effective': true;
    'ops-product-search': true;
    'ops-impact': true;
  }
}

export const catalogueProposals = (status: ProposalStatus, search: string, page: number) =>
  queryOptions({
    queryKey: ['ops-catalogue-proposals', status, search, page],
    queryFn: () => listCatalogueProposals(status, search, page),
  });

// Not every worker may read these two, and trying again wouldn't change that.

export const merchantActivation = (window: string) =>
  queryOptions({
    queryKey: ['ops-activation', window],
    queryFn: () => getMerchantActivation(window),
    retry: false,
  });

export const assistantTelemetry = queryOptions({
  queryKey: ['ops-assistant-telemetry'],
  queryFn: getAssistantTelemetry,
  retry: false,
});

/** @param cityId Null for what holds in all cities. */
export const effectiveConfiguration = (nodeId: string, cityId: string | null) =>
  queryOptions({
    queryKey: ['ops-effective', nodeId, cityId],
    queryFn: () => getEffectiveConfiguration(nodeId, cityId),
  });

export const productSearch = (search: string) =>
  queryOptions({
    queryKey: ['ops-product-search', search],
    queryFn: () => searchCatalogueProducts(search),
    enabled: search.length >= 2,
  });

export const productImpact = (productId: string) =>
  queryOptions({
    queryKey: ['ops-impact', productId],
    queryFn: () => getProductImpact(productId),
  });
