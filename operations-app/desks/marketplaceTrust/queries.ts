import { queryOptions } from '@tanstack/react-query';
import { getComplianceReasons } from '../../api/marketplaceTrust/compliance';
import {
  listCategoryAttributes,
  listMerchantVerifications,
  listReportedRequests,
} from '../../api/marketplaceTrust/marketplaceTrust';
import {
  listAuthenticityCases,
  listCategoryRules,
  listPromoCodes,
  listTaxRules,
} from '../../api/marketplaceTrust/tradeRules';

declare global {
  interface ReadFamilies {
    'marketplace-trust': true;
    'marketplace-trust-0150': true;
    'compliance-reason-codes': true;
  }
}

export const merchantVerifications = queryOptions({
  queryKey: ['marketplace-trust', 'merchants'],
  queryFn: listMerchantVerifications,
  meta: { oldAnswer: 'goes when failed' },
});

export const reportedRequests = queryOptions({
  queryKey: ['marketplace-trust', 'requests'],
  queryFn: listReportedRequests,
  meta: { oldAnswer: 'goes when failed' },
});

export const categoryAttributes = queryOptions({
  queryKey: ['marketplace-trust', 'attributes'],
  queryFn: listCategoryAttributes,
});

export const authenticityCases = queryOptions({
  queryKey: ['marketplace-trust-0150', 'cases'],
  queryFn: listAuthenticityCases,
});

export const taxRules = queryOptions({
  queryKey: ['marketplace-trust-0150', 'tax'],
  queryFn: listTaxRules,
});

export const promoCodes = queryOptions({
  queryKey: ['marketplace-trust-0150', 'promos'],
  queryFn: listPromoCodes,
});

export const categoryRules = queryOptions({
  queryKey: ['marketplace-trust-0150', 'rules'],
  queryFn: listCategoryRules,
});

export const complianceReasons = queryOptions({
  queryKey: ['compliance-reason-codes'],
  queryFn: getComplianceReasons,
});
