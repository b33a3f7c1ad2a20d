import { get, path, post } from '../request';

export interface WardSummary {
  wardId: string;
  name: string;
  cityName?: string | null;
  /** NO_PUDO, FEW_MERCHANTS and NO_WARD_MANAGER. */
  gaps: string[];
  activeMerchants?: number | null;
  /** All of them. */
  merchants?: number | null;
  pudoPoints?: number | null;
  riders?: number | null;
  openApplications?: number | null;
  wardManagers: { name: string }[];
}

/** What came of a Ward Manager's visits to applicants. */
export interface WardManagerScore {
  operatorId: string;
  name: string;
  visits?: number | null;
  recommended?: number | null;
  approved?: number | null;
  rejected?: number | null;
}

export interface WardDeskOverview {
  /** Those with gaps first. */
  wards: WardSummary[];
  /** The worker sees only the wards that are their own. */
  wardOnly: boolean;
  totals: {
    wards: number;
    withoutPudo?: number | null;
    fewMerchants?: number | null;
    withoutWardManager?: number | null;
  };
  /** A ward with fewer active merchants has few. */
  merchantTarget?: number | null;
  wardManagerScores?: WardManagerScore[] | null;
}

export const getWardDesk = () => get<WardDeskOverview>('/operations/ward-desk');

export interface WardPartner {
  id: string;
  name: string;
  /** The worker brought them to the marketplace. */
  onboardedByMe: boolean;
  status: string;
}

/** An application that waits for somebody to visit the applicant. */
export interface WardApplication {
  applicationId: string;
  applicantName: string;
  kind: string;
  status: string;
  submittedAt?: string | null;
  recommendations: {
    recommendationId: string;
    recordedAt: string;
    recommendation: string;
    notes: string;
  }[];
  /** The worker's own. */
  ownApplication: boolean;
}

export interface WardOrder {
  orderId: string;
  orderNumber: string;
  hasOpenProblem: boolean;
  state: string;
  placedAt: string;
  fulfillmentType: string;
  customerFirstName: string;
  /** Their names. */
  merchants: string[];
}

export interface WardDetail {
  ward: { name: string; cityName?: string | null };
  merchants: WardPartner[];
  pudo: WardPartner[];
  riders: WardPartner[];
  applications: WardApplication[];
  orders: WardOrder[];
  parcelsWaiting: {
    packageId: string;
    trackingNumber: string;
    status: string;
    station?: string | null;
    since: string;
  }[];
  problems: { flagId: string; reason: string; orderId: string; since: string }[];
}

export const getWardDetail = (wardId: string) =>
  get<WardDetail>(path`/operations/ward-desk/wards/${wardId}`);

export interface WardRecommendation {
  recommendation: 'RECOMMEND' | 'DO_NOT_RECOMMEND';
  notes: string;
  locationConfirmed: boolean;
  photosConfirmed: boolean;
  trainedOnApp: boolean;
}

export const recommendWardApplication = (
  applicationId: string,
  recommendation: WardRecommendation,
) => post(path`/operations/ward-desk/applications/${applicationId}/recommendation`, recommendation);

export interface WardCustomerContact {
  orderId: string;
  customerName: string;
  /** Null where the account has none. */
  phone?: string | null;
}

export const openWardCustomerContact = (orderId: string, reason: string) =>
  post<WardCustomerContact>(
    path`/operations/ward-desk/orders/${orderId}/customer-contact`,
    {
      reason,
    },
    'same again',
  );
