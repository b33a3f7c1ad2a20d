import type { IconName } from '@vemora/ui';
import { type OperationsModule, PARTNER_MODULES } from '../../api/vocabulary';
import type { RouteName } from '../../desk-kit/appStackParams';

/** One place a worker can go. */
export interface NavItem {
  /** The route it opens; unique across all workspaces. */
  to: RouteName;
  label: string;
  icon: IconName;
  /** The module that opens it; without one every worker may open it. */
  module?: OperationsModule;
  /** Modules of which any one opens it, in place of `module`. */
  anyOf?: readonly OperationsModule[];
  /** The desk that this is a view of. */
  parent?: RouteName;
  /** Never listed: the floating assistant button leads there. */
  floating?: true;
  /** The right of the profile that decides instead of the modules. */
  right?: 'recruitment' | 'treasury' | 'payroll' | 'cityPricing';
}

export interface NavGroup {
  title: string;
  /** The workspace's home. */
  route: RouteName;
  icon: IconName;
  description: string;
  items: readonly NavItem[];
}

export const AI_ROUTES: readonly RouteName[] = ['AssistantHome', 'ChatHistory', 'ContextChat'];

const TASKS: NavGroup = {
  title: 'Tasks',
  route: 'TasksHome',
  icon: 'tasks',
  description: 'Work assigned to you, applications and help requests',
  items: [
    { to: 'MyWork', label: 'My work', icon: 'inbox' },
    { to: 'WorkAlerts', label: 'Work alerts', icon: 'bell' },
    {
      to: 'Applications',
      label: 'Applications',
      icon: 'clipboard',
      module: 'MERCHANT_PARTNERS',
      anyOf: PARTNER_MODULES,
    },
    {
      to: 'Leads',
      label: 'Partner Leads',
      icon: 'megaphone',
      module: 'MERCHANT_PARTNERS',
      anyOf: PARTNER_MODULES,
      parent: 'Applications',
    },
    {
      to: 'CatalogueReview',
      label: 'Catalogue proposals',
      icon: 'package',
      module: 'MERCHANT_PARTNERS',
    },
    { to: 'SupportQueue', label: 'Support', icon: 'support', module: 'SUPPORT' },
  ],
};

const TRADE: NavGroup = {
  title: 'Trade',
  route: 'TradeHome',
  icon: 'package',
  description: 'Orders, delivery, returns and specialist trade',
  items: [
    { to: 'FulfilmentDesk', label: 'Help orders move', icon: 'package-check', module: 'ORDERS' },
    { to: 'OrderDesk', label: 'Order Desk', icon: 'clipboard-check', module: 'ORDERS' },
    { to: 'Orders', label: 'All orders', icon: 'list', module: 'ORDERS', parent: 'OrderDesk' },
    { to: 'Disputes', label: 'Order complaints', icon: 'scale', module: 'DISPUTES' },
    { to: 'ItemReturns', label: 'Returns', icon: 'undo', module: 'DISPUTES', parent: 'Disputes' },
    { to: 'PersonalSales', label: 'Personal sales (C2C)', icon: 'tag', module: 'C2C' },
    {
      to: 'Wholesale',
      label: 'Wholesale',
      icon: 'boxes',
      module: 'MERCHANT_PARTNERS',
      anyOf: [
        'MERCHANT_PARTNERS',
        'ORDERS',
        'FINANCE',
        'DISPUTES',
        'RISK',
        'POLICIES',
        'DISPATCH',
        'DELIVERY_PARTNERS',
      ],
    },
    { to: 'MotorsDesk', label: 'Vemora Motors', icon: 'tag', module: 'MOTORS' },
    { to: 'PropertyDesk', label: 'Vemora Property', icon: 'home', module: 'PROPERTY' },
    { to: 'Dispatch', label: 'Assign deliveries', icon: 'bike', module: 'DISPATCH' },
    { to: 'LiveMap', label: 'Live Map', icon: 'map', module: 'DISPATCH' },
    { to: 'Logistics', label: 'Parcel problems', icon: 'container', module: 'DISPATCH' },
    { to: 'Network', label: 'Network', icon: 'network', module: 'DISPATCH', parent: 'Logistics' },
    {
      to: 'Intercity',
      label: 'Intercity',
      icon: 'truck',
      module: 'DELIVERY_PARTNERS',
      anyOf: ['DELIVERY_PARTNERS', 'PUDO_PARTNERS'],
    },
    { to: 'WardRoutes', label: 'PUDO routes', icon: 'location', module: 'DELIVERY_PARTNERS' },
    {
      to: 'StationDelivery',
      label: 'PUDO delivery control',
      icon: 'warehouse',
      module: 'PUDO_PARTNERS',
      anyOf: ['PUDO_PARTNERS', 'DELIVERY_PARTNERS', 'DISPATCH'],
    },
  ],
};

const PEOPLE: NavGroup = {
  title: 'People',
  route: 'PeopleHome',
  icon: 'users',
  description: 'Partners, staff and customer growth',
  items: [
    {
      to: 'Accounts',
      label: 'Partners & accounts',
      icon: 'users',
      module: 'MERCHANT_PARTNERS',
      anyOf: ['MERCHANT_PARTNERS', 'DELIVERY_PARTNERS'],
    },
    {
      to: 'Partners',
      label: 'Partner registry',
      icon: 'handshake',
      module: 'MERCHANT_PARTNERS',
      anyOf: PARTNER_MODULES,
      parent: 'Accounts',
    },
    {
      to: 'MerchantAccounts',
      label: 'Merchant accounts',
      icon: 'store',
      module: 'MERCHANT_PARTNERS',
      parent: 'Accounts',
    },
    {
      to: 'RiderIdentity',
      label: 'Identity review',
      icon: 'profile',
      module: 'DELIVERY_PARTNERS',
      anyOf: ['DELIVERY_PARTNERS', 'PUDO_PARTNERS'],
      parent: 'Accounts',
    },
    { to: 'Agents', label: 'Agents', icon: 'users', module: 'AGENTS' },
    { to: 'WardDesk', label: 'Ward desk', icon: 'layers', module: 'WARD_DESK' },
    { to: 'Workers', label: 'Workers', icon: 'id-card', module: 'WORKERS' },
    {
      to: 'BusinessDevelopmentPartner',
      label: 'Business Development Partner',
      icon: 'user-plus',
      module: 'BUSINESS_DEVELOPMENT_PARTNER',
    },
    { to: 'CustomerAccounts', label: 'Customer accounts', icon: 'users', module: 'RISK' },
    {
      to: 'CustomerGrowth',
      label: 'Customer Growth',
      icon: 'trending',
      module: 'CUSTOMER_GROWTH',
    },
    { to: 'Recruitment', label: 'Recruitment', icon: 'user-check', right: 'recruitment' },
  ],
};

const MONEY: NavGroup = {
  title: 'Money',
  route: 'MoneyHome',
  icon: 'wallet',
  description: 'Payments, refunds, earnings and treasury',
  items: [
    { to: 'Finance', label: 'Finance', icon: 'wallet', module: 'FINANCE' },
    { to: 'Refunds', label: 'Refunds', icon: 'receipt', module: 'FINANCE', parent: 'Finance' },
    {
      to: 'Compensation',
      label: 'Worker compensation',
      icon: 'hand-coins',
      module: 'FINANCE',
      parent: 'Finance',
    },
    {
      to: 'InviteEarn',
      label: 'Invite & Earn',
      icon: 'user-plus',
      module: 'FINANCE',
      anyOf: ['FINANCE', 'CUSTOMER_GROWTH', 'POLICIES'],
    },
    {
      to: 'Treasury',
      label: 'Treasury',
      icon: 'landmark',
      module: 'FINANCE',
      right: 'treasury',
    },
    { to: 'Payroll', label: 'Payroll', icon: 'banknote', module: 'FINANCE', right: 'payroll' },
  ],
};

const CHATS: NavGroup = {
  title: 'Chats',
  route: 'ChatsHome',
  icon: 'chats',
  description: 'Talk to workers and partners',
  items: [
    { to: 'WorkerChats', label: 'Worker chats', icon: 'chats' },
    {
      to: 'PartnerChats',
      label: 'Partner chats',
      icon: 'message-text',
      module: 'MERCHANT_PARTNERS',
      anyOf: [...PARTNER_MODULES, 'WARD_DESK'],
    },
    { to: 'AssistantHome', label: 'Vemora AI', icon: 'assistant', floating: true },
    { to: 'ChatHistory', label: 'Vemora AI history', icon: 'history', parent: 'AssistantHome' },
  ],
};

const MANAGE: NavGroup = {
  title: 'Manage',
  route: 'ManageHome',
  icon: 'settings',
  description: 'Performance, safety, prices and rules',
  items: [
    { to: 'CommandCenter', label: 'Command Center', icon: 'gauge', module: 'COMMAND_CENTER' },
    {
      to: 'Briefing',
      label: 'Needs Attention',
      icon: 'bell',
      module: 'COMMAND_CENTER',
      parent: 'CommandCenter',
    },
    {
      to: 'Dashboard',
      label: 'Dashboard',
      icon: 'dashboard',
      module: 'COMMAND_CENTER',
      parent: 'CommandCenter',
    },
    {
      to: 'Overview',
      label: 'Overview',
      icon: 'activity',
      module: 'COMMAND_CENTER',
      parent: 'CommandCenter',
    },
    {
      to: 'Scorecard',
      label: 'Weekly scorecard',
      icon: 'line-chart',
      module: 'COMMAND_CENTER',
      parent: 'CommandCenter',
    },
    { to: 'RiskDesk', label: 'Safety checks', icon: 'shield-alert', module: 'RISK' },
    {
      to: 'RiskFlags',
      label: 'Operational safety signals',
      icon: 'flag',
      module: 'RISK',
      parent: 'RiskDesk',
    },
    { to: 'MarketplaceTrust', label: 'Marketplace safety', icon: 'shield', module: 'RISK' },
    {
      to: 'MessagingModeration',
      label: 'Commerce protection',
      icon: 'message-warning',
      module: 'RISK',
    },
    { to: 'AddressIntelligence', label: 'Addresses & Mapping', icon: 'radar', module: 'RISK' },
    { to: 'Geography', label: 'Geography', icon: 'globe', module: 'GEOGRAPHY' },
    { to: 'CityPricing', label: 'City delivery pricing', icon: 'coins', right: 'cityPricing' },
    { to: 'Policy', label: 'Policy', icon: 'policy', module: 'POLICIES' },
    {
      to: 'CategoryCommission',
      label: 'Categories & commission',
      icon: 'percent',
      module: 'POLICIES',
      parent: 'Policy',
    },
    { to: 'Catalogue', label: 'Catalogue', icon: 'grid', module: 'POLICIES', parent: 'Policy' },
    {
      to: 'CatalogueDiagnostics',
      label: 'Rates, sizes & impact',
      icon: 'search',
      module: 'POLICIES',
      parent: 'Policy',
    },
  ],
};

const MY_ACCOUNT: NavGroup = {
  title: 'My account',
  route: 'AccountHome',
  icon: 'profile',
  description: 'Your earnings, account and help',
  items: [
    { to: 'MyEarnings', label: 'My earnings', icon: 'coins' },
    { to: 'Affiliates', label: 'My Affiliates', icon: 'user-plus' },
    { to: 'Settings', label: 'Settings & Security', icon: 'settings' },
    { to: 'Help', label: 'Help Center', icon: 'help' },
  ],
};

/** The seven workspaces, in the order of the sidebar. */
export const NAV_GROUPS: readonly NavGroup[] = [
  TASKS,
  TRADE,
  PEOPLE,
  MONEY,
  CHATS,
  MANAGE,
  MY_ACCOUNT,
];

const ALL_ITEMS: readonly NavItem[] = NAV_GROUPS.flatMap((group) => group.items);

export const allNavItems = (): readonly NavItem[] => ALL_ITEMS;

export const navItemFor = (route: string): NavItem | undefined =>
  ALL_ITEMS.find((item) => item.to === route);
