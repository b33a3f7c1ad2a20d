import type { ComponentType } from 'react';
import type { RouteName } from '../../desk-kit/appStackParams';
import { WorkspaceHome } from '../home/WorkspaceHome';
import { NotBuiltYet } from '../NotBuiltYet';
import { lazyScreen } from './lazyScreen';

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
const notBuilt = (path?: string, more?: Partial<AppRoute>): AppRoute => ({
  screen: NotBuiltYet,
  path,
  ...more,
});

/** Every signed-in screen, in the order of the stack; the first is where everybody starts. */
export const ROUTES: Record<RouteName, AppRoute> = {
  Home: home(''),
  TasksHome: home('work/tasks'),
  TradeHome: home('work/trade'),
  PeopleHome: home('work/people'),
  MoneyHome: home('work/money'),
  ChatsHome: home('work/chats'),
  ManageHome: home('work/manage'),
  AccountHome: home('work/account'),
  PasswordSecurity: {
    screen: lazyScreen(() =>
      import('../PasswordSecurityScreen').then((m) => m.PasswordSecurityScreen),
    ),
    path: 'security',
    fixed: true,
    unpadded: true,
  },
  Dashboard: {
    screen: lazyScreen(() => import('../../desks/performance/Dashboard').then((m) => m.Dashboard)),
    path: 'dashboard',
  },
  DeepLink: {
    screen: lazyScreen(() => import('../deepLink/DeepLink').then((m) => m.DeepLink)),
    path: 'open/:type/:id/:mode?',
  },
  AssistantHome: {
    screen: lazyScreen(() =>
      import('../../desks/conversations/assistant/AssistantHome').then((m) => m.AssistantHome),
    ),
    path: 'assistant',
    fixed: true,
  },
  ChatHistory: {
    screen: lazyScreen(() =>
      import('../../desks/conversations/assistant/ChatHistoryScreen').then(
        (m) => m.ChatHistoryScreen,
      ),
    ),
    path: 'chats',
  },
  ContextChat: {
    screen: lazyScreen(() =>
      import('../../desks/conversations/assistant/ContextChat').then((m) => m.ContextChat),
    ),
    path: 'chats/:conversationId',
    fixed: true,
    notFromAddress: ['label', 'role'],
  },
  OrderDesk: {
    screen: lazyScreen(() => import('../../desks/orders/OrderDesk').then((m) => m.OrderDesk)),
    path: 'order-desk',
    fixed: true,
    unpadded: true,
  },
  FulfilmentDesk: notBuilt('fulfilment-desk'),
  MyWork: {
    screen: lazyScreen(() => import('../myWork/MyWork').then((m) => m.MyWork)),
    path: 'my-work',
  },
  Scorecard: {
    screen: lazyScreen(() => import('../../desks/performance/Scorecard').then((m) => m.Scorecard)),
    path: 'scorecard',
  },
  Orders: notBuilt('orders'),
  OrderDetail: notBuilt('orders/:orderId'),
  Disputes: notBuilt('disputes'),
  Dispatch: notBuilt('dispatch'),
  Policy: notBuilt('policy'),
  CityPricing: notBuilt('city-pricing'),
  CategoryCommission: notBuilt('categories-commission'),
  CatalogueDiagnostics: notBuilt('catalogue-diagnostics'),
  CatalogueReview: notBuilt('catalogue-proposals'),
  Catalogue: notBuilt('catalogue'),
  MerchantAccounts: notBuilt('merchant-accounts'),
  RiderIdentity: notBuilt('identity-review'),
  Refunds: notBuilt('refunds'),
  Treasury: notBuilt('treasury'),
  Wholesale: notBuilt('wholesale'),
  Payroll: notBuilt('payroll'),
  CommandCenter: notBuilt('command-center'),
  Workers: notBuilt('workers'),
  WardDesk: notBuilt(),
  PartnerChats: {
    screen: lazyScreen(() =>
      import('../../desks/conversations/partner/PartnerChats').then((m) => m.PartnerChats),
    ),
  },
  Intercity: notBuilt(),
  WardRoutes: notBuilt(),
  StationDelivery: notBuilt(),
  Affiliates: notBuilt('affiliates'),
  MyEarnings: notBuilt('earnings'),
  WorkAlerts: {
    screen: lazyScreen(() => import('../workAlerts/WorkAlerts').then((m) => m.WorkAlerts)),
    path: 'work-alerts',
  },
  WorkerChats: {
    screen: lazyScreen(() =>
      import('../../desks/conversations/worker/WorkerChats').then((m) => m.WorkerChats),
    ),
    path: 'worker-chats',
  },
  CustomerAccounts: notBuilt('customer-accounts'),
  CustomerGrowth: notBuilt('customer-growth'),
  Compensation: notBuilt('compensation'),
  InviteEarn: notBuilt('invite-earn'),
  BusinessDevelopmentPartner: notBuilt('business-development-partner'),
  MarketplaceTrust: notBuilt('marketplace-trust'),
  ItemReturns: notBuilt('returns'),
  PersonalSales: notBuilt(),
  MotorsDesk: { screen: NotBuiltYet, preset: { vertical: 'MOTORS' } },
  PropertyDesk: { screen: NotBuiltYet, preset: { vertical: 'PROPERTY' } },
  Recruitment: notBuilt('recruitment'),
  Settings: {
    screen: lazyScreen(() => import('../../desks/settings/Settings').then((m) => m.Settings)),
    path: 'settings',
  },
  Help: {
    screen: lazyScreen(() => import('../../desks/help/Help').then((m) => m.Help)),
    path: 'help/faq/:categoryId?/:questionSlug?',
    alias: ['help'],
  },
  Logistics: notBuilt('logistics'),
  Accounts: notBuilt('accounts'),
  Overview: {
    screen: lazyScreen(() => import('../../desks/performance/Overview').then((m) => m.Overview)),
    path: 'overview',
  },
  Briefing: {
    screen: lazyScreen(() => import('../../desks/performance/Briefing').then((m) => m.Briefing)),
    path: 'needs-attention',
  },
  RiskFlags: notBuilt('risk-flags'),
  RiskDesk: notBuilt('risk'),
  Finance: notBuilt('finance'),
  RiskCase: notBuilt('risk/:flagId'),
  MessagingModeration: notBuilt('messaging-moderation'),
  Network: notBuilt('network'),
  LiveMap: notBuilt('live-map'),
  AddressIntelligence: notBuilt('addresses'),
  SupportQueue: notBuilt('support-queue'),
  SupportCaseDetail: notBuilt('support-queue/:caseId'),
  Geography: notBuilt('geography'),
  Partners: notBuilt('partners'),
  Leads: notBuilt('leads'),
  Applications: notBuilt('applications'),
  Agents: notBuilt(),
};

export const ROUTE_NAMES = Object.keys(ROUTES) as RouteName[];
