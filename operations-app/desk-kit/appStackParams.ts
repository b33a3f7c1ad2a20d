/**
 * What each signed-in screen accepts. All values are texts, since an address can bring any of them:
 * a screen treats one that it doesn't know as not given.
 */
interface Queue {
  page?: string;
  /** What is searched for. */
  q?: string;
}

/** Of the desks for vehicles and property. */
interface AssetQueue {
  vertical?: string;
  queue?: string;
  papers?: string;
  offset?: string;
  /** The open listing, paper or problem. */
  record?: string;
  deal?: string;
  status?: string;
  partner?: string;
}

/** What narrows the lists of the finance desk. */
interface FinanceLists {
  /** The list's own tab, as `tab` names the section. */
  list?: string;
  provider?: string;
  from?: string;
  to?: string;
  orderId?: string;
  paymentId?: string;
  refundId?: string;
  batchId?: string;
  accountRef?: string;
  accountType?: string;
  entryType?: string;
}

/** Where a worker is inside one rule or setting of the policy hub. */
interface PolicyPanels {
  /** The tab of the advertising desk. */
  ads?: string;
  /** What a list is narrowed to. */
  show?: string;
  past?: string;
  /** The chosen promotional event. */
  event?: string;
  /** The category or tool whose versions are looked up. */
  versionsOf?: string;
  /** The category whose shipping policy is shown. */
  category?: string;
  /** Of the changes that wait for a City Manager. */
  status?: string;
}

/** What is open in the sections of marketplace safety. */
interface TrustTools {
  /** The business or request whose review is open. */
  review?: string;
  /** The queue of complaints, and the open one. */
  cases?: string;
  caseId?: string;
  refunds?: string;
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
  Policy: (PolicyPanels & { tab?: string }) | undefined;
  CityPricing: { tab?: string; status?: string } | undefined;
  CategoryCommission:
    | { city?: string; channel?: string; sort?: string; q?: string; category?: string }
    | undefined;
  CatalogueDiagnostics: { nodeId?: string; cityId?: string; productId?: string } | undefined;
  CatalogueReview:
    | (Queue & { focus?: string; status?: string; products?: string; review?: string })
    | undefined;
  Catalogue:
    | {
        focus?: string;
        view?: string;
        channel?: string;
        archived?: string;
        q?: string;
        /** The open category. */
        category?: string;
      }
    | undefined;
  MerchantAccounts:
    | (Queue & {
        focus?: string;
        merchantId?: string;
        merchantName?: string;
        tool?: string;
        status?: string;
        businessId?: string;
      })
    | undefined;
  RiderIdentity: (Queue & { who?: string; status?: string; checkId?: string }) | undefined;
  Refunds: { tab?: string; q?: string; provider?: string } | undefined;
  Treasury: { tab?: string; countryId?: string; list?: string; q?: string } | undefined;
  Wholesale:
    | (Queue & {
        section?: string;
        view?: string;
        status?: string;
        problem?: string;
        orderId?: string;
      })
    | undefined;
  Payroll: { tab?: string; countryId?: string; runId?: string; status?: string } | undefined;
  CommandCenter: { q?: string } | undefined;
  Workers:
    | (Queue & { tab?: string; status?: string; operatorId?: string; applicationId?: string })
    | undefined;
  WardDesk: { wardId?: string; tab?: string; show?: string } | undefined;
  PartnerChats: (Queue & { type?: string; threadId?: string }) | undefined;
  Intercity: { tab?: string } | undefined;
  WardRoutes: { tab?: string; vehicleId?: string } | undefined;
  StationDelivery: (Queue & { stationId?: string; tab?: string; cityId?: string }) | undefined;
  Affiliates: { tab?: string; month?: string; affiliate?: string; worker?: string } | undefined;
  MyEarnings: { from?: string; to?: string } | undefined;
  WorkAlerts: undefined;
  WorkerChats: { threadId?: string } | undefined;
  CustomerAccounts: (Queue & { tab?: string; status?: string; record?: string }) | undefined;
  CustomerGrowth: { from?: string; to?: string } | undefined;
  Compensation: { from?: string; to?: string; cityId?: string } | undefined;
  InviteEarn:
    | (Queue & {
        tab?: string;
        status?: string;
        bdpId?: string;
        programme?: string;
        review?: string;
        referralId?: string;
      })
    | undefined;
  BusinessDevelopmentPartner: undefined;
  MarketplaceTrust: (Queue & TrustTools & { foodOrderId?: string; tab?: string }) | undefined;
  ItemReturns: (Queue & { tab?: string; caseId?: string }) | undefined;
  PersonalSales:
    | (Queue & {
        view?: string;
        recordId?: string;
        state?: string;
        overdue?: string;
        stationId?: string;
      })
    | undefined;
  MotorsDesk:
    | (AssetQueue &
        Queue & {
          work?: string;
          saleId?: string;
          /** Of the spare parts, and the days that the figures speak of. */
          parts?: string;
          days?: string;
        })
    | undefined;
  PropertyDesk: AssetQueue | undefined;
  Recruitment:
    | (Queue & {
        tab?: string;
        /** The open vacancy or application, and which part of it. */
        id?: string;
        section?: string;
        /** What the tab's list shows, and what narrows it further. */
        status?: string;
        vacancyId?: string;
        department?: string;
        since?: string;
        mine?: string;
      })
    | undefined;
  Settings: { tab?: string } | undefined;
  Help: { categoryId?: string; questionSlug?: string; q?: string } | undefined;
  Logistics: { tab?: string; q?: string; groupId?: string; caseId?: string } | undefined;
  Accounts: { tab?: string; paidId?: string } | undefined;
  Overview: { countryId?: string; cityId?: string } | undefined;
  Briefing: undefined;
  RiskFlags: { tab?: string } | undefined;
  RiskDesk:
    | (Queue & { tab?: string; subject?: string; severity?: string; sort?: string })
    | undefined;
  Finance: (Queue & FinanceLists & { tab?: string; id?: string; partyId?: string }) | undefined;
  RiskCase: { flagId: string };
  MessagingModeration:
    | {
        view?: string;
        status?: string;
        q?: string;
        caseId?: string;
        incidentId?: string;
        appealId?: string;
        /** Of the report. */
        days?: string;
        /** Whose videos are shown. */
        listingId?: string;
      }
    | undefined;
  Network:
    | {
        tab?: string;
        status?: string;
        /** Of the uncollected parcels: which are listed, and the open one. */
        state?: string;
        stationId?: string;
        overdueOnly?: string;
        exceptionsOnly?: string;
        caseId?: string;
      }
    | undefined;
  LiveMap:
    | {
        focusOrderId?: string;
        focusAgentId?: string;
        /** Which delivery partners are shown. */
        partners?: string;
        /** What the worker has selected. */
        kind?: string;
        id?: string;
        orderId?: string;
      }
    | undefined;
  AddressIntelligence: undefined;
  SupportQueue:
    | (Queue & {
        customerId?: string;
        assistanceId?: string;
        tab?: string;
        priority?: string;
        assigned?: string;
        /** The open conversation with a partner. */
        threadId?: string;
      })
    | undefined;
  SupportCaseDetail: { caseId: string };
  Geography:
    | {
        tab?: string;
        countryId?: string;
        cityId?: string;
        /** Of the mapped places: how their review stands, and which of them is open. */
        status?: string;
        page?: string;
        placeId?: string;
      }
    | undefined;
  Partners:
    | (Queue & { kind?: string; status?: string; type?: string; partner?: string; tab?: string })
    | undefined;
  Leads: undefined;
  Applications:
    | { kind?: string; focus?: string; status?: string; q?: string; applicationId?: string }
    | undefined;
  Agents: { section?: string; record?: string } | undefined;
};

export type RouteName = keyof AppStackParams;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AppStackParams {}
  }
}
