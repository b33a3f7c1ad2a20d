import type { WorkerTitle } from '../../api/vocabulary';
import type { WorkforceProfile } from '../../api/workforceProfile';
import type { RouteName } from '../../desk-kit/appStackParams';
import { allNavItems, type NavItem } from '../navigation/navGroups';
import { homeEntry } from './homeEntry';

/** The desks of each title, most important first. */
export const ROLE_ROUTES: Record<WorkerTitle, readonly RouteName[]> = {
  CEO: ['CommandCenter', 'Briefing', 'Workers', 'Finance'],
  COUNTRY_CEO: ['CommandCenter', 'Briefing', 'Workers', 'Treasury', 'Payroll'],
  CITY_MANAGER: ['Briefing', 'CommandCenter', 'WardDesk', 'Workers', 'CityPricing'],
  MERCHANT_PARTNER_OFFICER: ['Applications', 'MerchantAccounts', 'CatalogueReview', 'PartnerChats'],
  DELIVERY_PARTNER_OFFICER: [
    'Applications',
    'RiderIdentity',
    'Partners',
    'Dispatch',
    'PartnerChats',
  ],
  PUDO_PARTNER_OFFICER: [
    'Applications',
    'RiderIdentity',
    'StationDelivery',
    'Partners',
    'PartnerChats',
  ],
  AGENTS_OFFICER: ['Agents', 'Partners', 'PartnerChats'],
  WARD_MANAGER: ['WardDesk', 'PartnerChats', 'Applications'],
  INTERCITY_DELIVERY_OFFICER: ['Intercity', 'WardRoutes', 'StationDelivery', 'Dispatch'],
  FULFILMENT_OFFICER: ['FulfilmentDesk', 'OrderDesk', 'Dispatch', 'Disputes'],
  CUSTOMER_GROWTH_OFFICER: ['CustomerGrowth', 'InviteEarn', 'BusinessDevelopmentPartner'],
  SUPPORT_OFFICER: ['SupportQueue', 'Disputes', 'OrderDesk'],
  RISK_OFFICER: [
    'RiskDesk',
    'CustomerAccounts',
    'MarketplaceTrust',
    'MessagingModeration',
    'RiskFlags',
  ],
  FINANCE_OFFICER: ['Finance', 'Refunds', 'Treasury', 'Payroll', 'Compensation'],
};

/** What a shortcut says instead of the desk's own label. */
export const SHORTCUT_LABELS: Partial<Record<RouteName, string>> = {
  CommandCenter: 'Watch business activity',
  Briefing: 'Problems to fix',
  Workers: 'Manage workers',
  Applications: 'Review applications',
  MerchantAccounts: 'Merchant accounts',
  CatalogueReview: 'Review new products',
  RiderIdentity: 'Check identities',
  Partners: 'Find partners',
  Dispatch: 'Assign deliveries',
  PartnerChats: 'Talk to partners',
  StationDelivery: 'PUDO deliveries',
  Agents: 'Manage agents',
  WardDesk: 'My wards',
  Intercity: 'Between cities',
  WardRoutes: 'PUDO routes',
  FulfilmentDesk: 'Help orders move',
  OrderDesk: 'Find orders',
  Disputes: 'Resolve disputes',
  CustomerAccounts: 'Review customer accounts',
  CustomerGrowth: 'Grow customers',
  InviteEarn: 'Referrals',
  BusinessDevelopmentPartner: 'Business partners',
  SupportQueue: 'Help requests',
  RiskDesk: 'Review risks',
  MarketplaceTrust: 'Keep trade safe',
  MessagingModeration: 'Review messages',
  RiskFlags: 'Risk alerts',
  Finance: 'Payments and accounts',
  Refunds: 'Refunds',
  Treasury: 'Treasury',
  Payroll: 'Pay workers',
  Compensation: 'Worker earnings',
  CityPricing: 'Delivery prices',
};

export const titleRoutes = (profile: WorkforceProfile): readonly RouteName[] =>
  (profile.title && ROLE_ROUTES[profile.title]) || [];

export const withShortcutLabel = (item: NavItem): NavItem => ({
  ...item,
  label: SHORTCUT_LABELS[item.to] ?? item.label,
});

const MOST_SHORTCUTS = 4;

/** Up to four desks to start from: those of the worker's title first, then any other open one. */
export function roleShortcuts(profile: WorkforceProfile | null | undefined): NavItem[] {
  if (profile?.status !== 'ACTIVE' || !profile.scope) return [];
  const others = allNavItems()
    .filter(({ module, right }) => module || right)
    .map((item) => item.to);
  return [...new Set([...titleRoutes(profile), ...others])]
    .flatMap((route) => homeEntry(route, profile) ?? [])
    .slice(0, MOST_SHORTCUTS)
    .map(withShortcutLabel);
}
