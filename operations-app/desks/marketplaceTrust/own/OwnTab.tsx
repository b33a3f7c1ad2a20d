import type { ReactElement } from 'react';
import { CustomerAccountPanel } from '../../customers/shared/CustomerAccountPanel';
import { MerchantVerifications } from './MerchantVerifications';
import { ReportedRequests } from './ReportedRequests';

export const OWN_TABS = [
  { key: 'merchants', label: 'Merchant verification' },
  { key: 'requests', label: 'Reported requests' },
  { key: 'attributes', label: 'Category attributes' },
  { key: 'customer-verification-policy', label: 'Customer verification rules' },
] as const;

const CONTENT = new Map<string, ReactElement>([
  ['merchants', <MerchantVerifications key="merchants" />],
  ['requests', <ReportedRequests key="requests" />],
  [
    'customer-verification-policy',
    <CustomerAccountPanel key="rules" mode="customer-verification-policy" />,
  ],
]);

/** The tools that belong to the screen itself. */
export const OwnTab = ({ tab }: { tab: string }) => CONTENT.get(tab) ?? null;
