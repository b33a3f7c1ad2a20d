import { codeLabels } from '../../desk-kit/words';

/** What a referral programme pays commission on. */
const REVENUE_CATEGORY_LABELS = {
  CUSTOMER_PURCHASE: 'Customer purchase (item price)',
  DELIVERY: 'Delivery',
  PUDO_STORAGE: 'PUDO storage',
  MERCHANT_WHOLESALE_PURCHASE: 'Merchant wholesale purchase',
  MERCHANT_RETAIL_SALE: 'Merchant retail sale',
  MERCHANT_WHOLESALE_SALE: 'Merchant wholesale sale',
  MERCHANT_ADVERTISING: 'Merchant advertising (direct onboarding)',
};

export const revenueCategory = codeLabels(REVENUE_CATEGORY_LABELS, (code) => code);
