import { loadedLater } from '@vemora/ui';
import type { ComponentType } from 'react';
import { WorkspaceHome } from '../home/WorkspaceHome';
import type { ROUTE_NAMES } from './routeNames';

export interface AppRoute {
  screen: ComponentType;
  /** The address in a browser; a route without one is reached only by name. */
  path?: string;
  /** Further addresses of the same screen. */
  alias?: string[];
  /** The screen scrolls by itself, as chats do. */
  fixed?: true;
  /** The screen brings its own inner spacing. */
  unpadded?: true;
  /** Parameters that an address must not set. */
  notFromAddress?: readonly string[];
  preset?: object;
}

const home = (path: string): AppRoute => ({ screen: WorkspaceHome, path });

/** A screen of its own file, whose code is loaded when it is first opened: path, file, export. */
const lazy = <Name extends string>(
  path: string | undefined,
  load: () => Promise<{ [Export in NoInfer<Name>]: ComponentType }>,
  name: Name,
  more?: Partial<AppRoute>,
): AppRoute => ({ screen: loadedLater(async () => (await load())[name]), path, ...more });

/** What stands behind each name. */
export const ROUTES: Record<(typeof ROUTE_NAMES)[number], AppRoute> = {
  Home: home(''),
  TasksHome: home('work/tasks'),
  TradeHome: home('work/trade'),
  PeopleHome: home('work/people'),
  MoneyHome: home('work/money'),
  ChatsHome: home('work/chats'),
  ManageHome: home('work/manage'),
  AccountHome: home('work/account'),
  PasswordSecurity: lazy(
    'security',
    () => import('../PasswordSecurityScreen'),
    'PasswordSecurityScreen',
    { fixed: true, unpadded: true },
  ),
  Dashboard: lazy('dashboard', () => import('../../desks/performance/Dashboard'), 'Dashboard'),
  DeepLink: lazy('open/:type/:id/:mode?', () => import('../deepLink/DeepLink'), 'DeepLink'),
  AssistantHome: lazy(
    'assistant',
    () => import('../../desks/chats/assistant/AssistantHome'),
    'AssistantHome',
    { fixed: true },
  ),
  ChatHistory: lazy(
    'chats',
    () => import('../../desks/chats/assistant/ChatHistoryScreen'),
    'ChatHistoryScreen',
  ),
  ContextChat: lazy(
    'chats/:conversationId',
    () => import('../../desks/chats/assistant/ContextChat'),
    'ContextChat',
    { fixed: true, notFromAddress: ['label', 'role'] },
  ),
  OrderDesk: lazy('order-desk', () => import('../../desks/orders/OrderDesk'), 'OrderDesk', {
    fixed: true,
    unpadded: true,
  }),
  FulfilmentDesk: lazy(
    'fulfilment-desk',
    () => import('../../desks/fulfilment/FulfilmentDesk'),
    'FulfilmentDesk',
    { fixed: true, unpadded: true },
  ),
  MyWork: lazy('my-work', () => import('../myWork/MyWork'), 'MyWork'),
  Scorecard: lazy('scorecard', () => import('../../desks/performance/Scorecard'), 'Scorecard'),
  Orders: lazy('orders', () => import('../../desks/orders/Orders'), 'Orders'),
  OrderDetail: lazy(
    'orders/:orderId',
    () => import('../../desks/orders/OrderDetail'),
    'OrderDetail',
  ),
  Disputes: lazy('disputes', () => import('../../desks/disputes/Disputes'), 'Disputes', {
    fixed: true,
    unpadded: true,
  }),
  Dispatch: lazy('dispatch', () => import('../../desks/dispatch/Dispatch'), 'Dispatch'),
  Policy: lazy('policy', () => import('../../desks/policy/Policy'), 'Policy'),
  CityPricing: lazy('city-pricing', () => import('../../desks/pricing/CityPricing'), 'CityPricing'),
  CategoryCommission: lazy(
    'categories-commission',
    () => import('../../desks/categories/CategoryCommission'),
    'CategoryCommission',
  ),
  CatalogueDiagnostics: lazy(
    'catalogue-diagnostics',
    () => import('../../desks/catalogueReview/CatalogueDiagnostics'),
    'CatalogueDiagnostics',
  ),
  CatalogueReview: lazy(
    'catalogue-proposals',
    () => import('../../desks/catalogueReview/CatalogueReview'),
    'CatalogueReview',
  ),
  Catalogue: lazy('catalogue', () => import('../../desks/catalogue/Catalogue'), 'Catalogue'),
  MerchantAccounts: lazy(
    'merchant-accounts',
    () => import('../../desks/merchants/MerchantAccounts'),
    'MerchantAccounts',
  ),
  RiderIdentity: lazy(
    'identity-review',
    () => import('../../desks/identity/RiderIdentity'),
    'RiderIdentity',
  ),
  Refunds: lazy('refunds', () => import('../../desks/refunds/Refunds'), 'Refunds'),
  Treasury: lazy('treasury', () => import('../../desks/treasury/Treasury'), 'Treasury'),
  Wholesale: lazy('wholesale', () => import('../../desks/wholesale/Wholesale'), 'Wholesale'),
  Payroll: lazy('payroll', () => import('../../desks/payroll/Payroll'), 'Payroll'),
  CommandCenter: lazy(
    'command-center',
    () => import('../../desks/commandCenter/CommandCenter'),
    'CommandCenter',
  ),
  Workers: lazy('workers', () => import('../../desks/workers/Workers'), 'Workers'),
  WardDesk: lazy(undefined, () => import('../../desks/wardDesk/WardDesk'), 'WardDesk'),
  PartnerChats: lazy(
    undefined,
    () => import('../../desks/chats/partner/PartnerChats'),
    'PartnerChats',
  ),
  Intercity: lazy(undefined, () => import('../../desks/intercity/Intercity'), 'Intercity'),
  WardRoutes: lazy(undefined, () => import('../../desks/wardRoutes/WardRoutes'), 'WardRoutes'),
  StationDelivery: lazy(
    undefined,
    () => import('../../desks/stations/StationDelivery'),
    'StationDelivery',
  ),
  Affiliates: lazy('affiliates', () => import('../../desks/affiliates/Affiliates'), 'Affiliates'),
  MyEarnings: lazy('earnings', () => import('../../desks/compensation/MyEarnings'), 'MyEarnings'),
  WorkAlerts: lazy('work-alerts', () => import('../workAlerts/WorkAlerts'), 'WorkAlerts'),
  WorkerChats: lazy(
    'worker-chats',
    () => import('../../desks/chats/worker/WorkerChats'),
    'WorkerChats',
  ),
  CustomerAccounts: lazy(
    'customer-accounts',
    () => import('../../desks/customers/CustomerAccounts'),
    'CustomerAccounts',
  ),
  CustomerGrowth: lazy(
    'customer-growth',
    () => import('../../desks/customerGrowth/CustomerGrowth'),
    'CustomerGrowth',
  ),
  Compensation: lazy(
    'compensation',
    () => import('../../desks/compensation/Compensation'),
    'Compensation',
  ),
  InviteEarn: lazy('invite-earn', () => import('../../desks/inviteEarn/InviteEarn'), 'InviteEarn'),
  BusinessDevelopmentPartner: lazy(
    'business-development-partner',
    () => import('../../desks/inviteEarn/BusinessDevelopmentPartner'),
    'BusinessDevelopmentPartner',
  ),
  MarketplaceTrust: lazy(
    'marketplace-trust',
    () => import('../../desks/marketplaceTrust/MarketplaceTrust'),
    'MarketplaceTrust',
  ),
  ItemReturns: lazy('returns', () => import('../../desks/returns/ItemReturns'), 'ItemReturns'),
  PersonalSales: lazy(
    undefined,
    () => import('../../desks/personalSales/PersonalSales'),
    'PersonalSales',
  ),
  MotorsDesk: lazy(undefined, () => import('../../desks/assets/AssetDesk'), 'AssetDesk', {
    preset: { vertical: 'MOTORS' },
  }),
  PropertyDesk: lazy(undefined, () => import('../../desks/assets/AssetDesk'), 'AssetDesk', {
    preset: { vertical: 'PROPERTY' },
  }),
  Recruitment: lazy(
    'recruitment',
    () => import('../../desks/recruitment/Recruitment'),
    'Recruitment',
  ),
  Settings: lazy('settings', () => import('../../desks/settings/Settings'), 'Settings'),
  Help: lazy(
    'help/faq/:categoryId?/:questionSlug?',
    () => import('../../desks/help/Help'),
    'Help',
    { alias: ['help'] },
  ),
  Logistics: lazy('logistics', () => import('../../desks/logistics/Logistics'), 'Logistics'),
  Accounts: lazy('accounts', () => import('../../desks/accounts/Accounts'), 'Accounts'),
  Overview: lazy('overview', () => import('../../desks/performance/Overview'), 'Overview'),
  Briefing: lazy('needs-attention', () => import('../../desks/performance/Briefing'), 'Briefing'),
  RiskFlags: lazy('risk-flags', () => import('../../desks/risk/RiskFlags'), 'RiskFlags'),
  RiskDesk: lazy('risk', () => import('../../desks/risk/RiskDesk'), 'RiskDesk'),
  Finance: lazy('finance', () => import('../../desks/finance/Finance'), 'Finance'),
  RiskCase: lazy('risk/:flagId', () => import('../../desks/risk/RiskCaseDetail'), 'RiskCaseDetail'),
  MessagingModeration: lazy(
    'messaging-moderation',
    () => import('../../desks/messagingModeration/MessagingModeration'),
    'MessagingModeration',
  ),
  Network: lazy('network', () => import('../../desks/network/Network'), 'Network'),
  LiveMap: lazy('live-map', () => import('../../desks/liveMap/LiveMap'), 'LiveMap'),
  AddressIntelligence: lazy(
    'addresses',
    () => import('../../desks/addresses/AddressIntelligence'),
    'AddressIntelligence',
  ),
  SupportQueue: lazy(
    'support-queue',
    () => import('../../desks/support/SupportQueue'),
    'SupportQueue',
  ),
  SupportCaseDetail: lazy(
    'support-queue/:caseId',
    () => import('../../desks/support/SupportCaseDetail'),
    'SupportCaseDetail',
  ),
  Geography: lazy('geography', () => import('../../desks/geography/Geography'), 'Geography'),
  Partners: lazy('partners', () => import('../../desks/partners/Partners'), 'Partners'),
  Leads: lazy('leads', () => import('../../desks/applications/Leads'), 'Leads'),
  Applications: lazy(
    'applications',
    () => import('../../desks/applications/Applications'),
    'Applications',
  ),
  Agents: lazy(
    undefined,
    () => import('../../desks/agents/AgentAdmissionQueue'),
    'AgentAdmissionQueue',
  ),
};
