/**
 * What each signed-in screen accepts. All values are texts, since an address can bring any of them:
 * a screen treats one that it doesn't know as not given.
 */
interface Queue {
  page?: string;
  /** What is searched for. */
  q?: string;
}

export type AppStackParams = {
  Home: undefined;
  TasksHome: undefined;
  TradeHome: undefined;
  PeopleHome: undefined;
  MoneyHome: undefined;
  ChatsHome: undefined;
  ManageHome: undefined;
  AccountHome: undefined;
  PasswordSecurity: undefined;
  Dashboard: undefined;
  DeepLink: { type: string; id: string; mode?: string };
  AssistantHome: undefined;
  ChatHistory: undefined;
  ContextChat: { conversationId: string; label?: string; role?: string };
  OrderDesk: (Queue & { view?: string; tab?: string; sort?: string; orderId?: string }) | undefined;
  FulfilmentDesk: { section?: string; stage?: string; q?: string; orderId?: string } | undefined;
  MyWork: undefined;
  Scorecard: undefined;
  Orders: { state?: string; page?: string } | undefined;
  OrderDetail: { orderId: string };
  Disputes:
    | (Queue & {
        tab?: string;
        refund?: string;
        evidence?: string;
        orderId?: string;
        disputeId?: string;
      })
    | undefined;
  Dispatch: (Queue & { tab?: string; groupId?: string }) | undefined;
  Policy: { tab?: string } | undefined;
  CityPricing: { tab?: string } | undefined;
  CategoryCommission: { city?: string; channel?: string; sort?: string; q?: string } | undefined;
  CatalogueDiagnostics: undefined;
  CatalogueReview: { focus?: string } | undefined;
  Catalogue: { focus?: string } | undefined;
  MerchantAccounts: { focus?: string; merchantId?: string; merchantName?: string } | undefined;
  RiderIdentity: { who?: string } | undefined;
  Refunds: { tab?: string } | undefined;
  Treasury: undefined;
  Wholesale: undefined;
  Payroll: undefined;
  CommandCenter: undefined;
  Workers: { operatorId?: string } | undefined;
  WardDesk: undefined;
  PartnerChats: { threadId?: string } | undefined;
  Intercity: undefined;
  WardRoutes: undefined;
  StationDelivery: { stationId?: string; tab?: string } | undefined;
  Affiliates: undefined;
  MyEarnings: undefined;
  WorkAlerts: undefined;
  WorkerChats: { threadId?: string } | undefined;
  CustomerAccounts: { tab?: string } | undefined;
  CustomerGrowth: undefined;
  Compensation: undefined;
  InviteEarn: undefined;
  BusinessDevelopmentPartner: undefined;
  MarketplaceTrust: { foodOrderId?: string } | undefined;
  ItemReturns: (Queue & { tab?: string; caseId?: string }) | undefined;
  PersonalSales: undefined;
  MotorsDesk: { vertical?: string } | undefined;
  PropertyDesk: { vertical?: string } | undefined;
  Recruitment: { tab?: string; id?: string } | undefined;
  Settings: { tab?: string } | undefined;
  Help: { categoryId?: string; questionSlug?: string } | undefined;
  Logistics: { tab?: string; q?: string; groupId?: string; caseId?: string } | undefined;
  Accounts: undefined;
  Overview: undefined;
  Briefing: undefined;
  RiskFlags: { tab?: string } | undefined;
  RiskDesk:
    | (Queue & { tab?: string; subject?: string; severity?: string; sort?: string })
    | undefined;
  Finance:
    | { tab?: string; id?: string; orderId?: string; partyId?: string; filter?: string }
    | undefined;
  RiskCase: { flagId: string };
  MessagingModeration:
    | { view?: string; status?: string; caseId?: string; appealId?: string }
    | undefined;
  Network: undefined;
  LiveMap: { focusOrderId?: string; focusAgentId?: string } | undefined;
  AddressIntelligence: undefined;
  SupportQueue:
    | (Queue & {
        customerId?: string;
        assistanceId?: string;
        tab?: string;
        priority?: string;
        assigned?: string;
      })
    | undefined;
  SupportCaseDetail: { caseId: string };
  Geography: { tab?: string; countryId?: string; cityId?: string } | undefined;
  Partners: undefined;
  Leads: undefined;
  Applications: { kind?: string; focus?: string } | undefined;
  Agents: undefined;
};

export type RouteName = keyof AppStackParams;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AppStackParams {}
  }
}
