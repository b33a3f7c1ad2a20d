import { get, patch, path, post, withFormQuery } from '../request';

/** Agents serve wards; Master Agents are businesses to which Agents belong. */
export type AgentKind = 'COMMERCE' | 'MASTER';

export interface AgentChecks {
  businessVerified: boolean;
  representativeVerified: boolean;
  agreementVerified: boolean;
}

export interface AgentApplication {
  id: string;
  version: number;
  /** SUBMITTED, RETURNED, APPROVED or REJECTED. */
  status: string;
  workspace: AgentKind;
  details: {
    /** Only of Master Agents. */
    legalName?: string | null;
    representativeName?: string | null;
    contactPhone?: string | null;
    invitationCode?: string | null;
    /** What the applicant answered when the application was returned. */
    clarification?: string | null;
    businessAddress?: string | null;
    agreementVersion?: string | null;
  };
  wards: string[];
  documents: { id: string; kind: string }[];
  /** Of the last decision. */
  reviewNote?: string | null;
}

export type AgentDecision = 'APPROVED' | 'RETURNED' | 'REJECTED';

export interface AgentReview extends Partial<AgentChecks> {
  action: AgentDecision;
  version: number;
  note: string;
}

export interface AgentBusiness {
  id: string;
  legal_name: string;
}

export interface AgentAccount {
  id: string;
  name: string;
  /** ACTIVE, SUSPENDED or REVOKED. */
  status: string;
  wards: {
    name: string;
    city?: { name: string } | null;
    operationalPudoCount?: number | null;
    activeAgentCount?: number | null;
  }[];
  /** The Master Agent that the account is assigned to. */
  business?: AgentBusiness | null;
  /** The one that it may be assigned to. */
  eligibleBusiness?: AgentBusiness | null;
}

/** What changes, with what the worker saw of it. Null stands for no business. */
export type AgentAccountChange = { expectedStatus: string } & (
  | { status: string }
  | { businessId: string | null; expectedBusinessId: string | null }
);

const ROOT = '/operations/agent-admission';

export const getCommercialAuthority = () =>
  get<{ allowed: boolean }>(`${ROOT}/commercial-authority`);

/** @param after Where the page begins; blank for the first one. */
export const listAgentApplications = (status: string, workspace: string, after: string) =>
  get<{ applications: AgentApplication[]; next?: string | null }>(
    withFormQuery(`${ROOT}/applications`, { status, workspace, after }),
  );

export const getAgentDocument = (applicationId: string, documentId: string) =>
  get<{ url: string }>(
    path`/operations/agent-admission/applications/${applicationId}/documents/${documentId}`,
  );

export const reviewAgentApplication = (applicationId: string, review: AgentReview) =>
  post(path`/operations/agent-admission/applications/${applicationId}/review`, review, 'versioned');

/** @param after Where the page begins; blank for the first one. */
export const listAgentAccounts = (kind: AgentKind, status: string, after: string) =>
  get<{ rows: AgentAccount[]; next?: string | null }>(
    withFormQuery(`${ROOT}/registry`, { kind, status, after }),
  );

export const changeAgentAccount = (kind: AgentKind, id: string, change: AgentAccountChange) =>
  patch(
    kind === 'MASTER'
      ? path`/operations/agent-admission/master-businesses/${id}/status`
      : path`/operations/agent-admission/commerce-members/${id}`,
    change,
    'versioned',
  );

/** What was recorded: an approval of its own, or that of a listing. */
type RecordedApproval = { id?: string; listingId?: string; status?: string } | null;

export interface SettlementPolicy {
  effectiveFrom: string;
  /** The share of a Master Agent, in hundredths of a percent. */
  masterBps: number;
  overlap: string;
  approvalReference: string;
}

export const recordSettlementPolicy = (policy: SettlementPolicy) =>
  post<RecordedApproval>(`${ROOT}/settlement-policy`, { ...policy, confirmOwnerApproval: true });

export interface ReceivingAccount {
  owner: string;
  ownerId: string;
  provider: string;
  msisdn: string;
  evidenceReference: string;
}

export const recordReceivingAccount = (account: ReceivingAccount) =>
  post<RecordedApproval>(`${ROOT}/receiving-accounts`, { ...account, confirmOwnership: true });

export const approveReceivingAccount = (accountId: string) =>
  post<RecordedApproval>(
    path`/operations/agent-admission/receiving-accounts/${accountId}/approve`,
    { confirmIndependentVerification: true },
    'same again',
  );

export interface SellerListingApproval {
  customerId: string;
  /** Of the saved draft. */
  version: number;
  /** A vehicle or a property. */
  asset: boolean;
  evidenceReference: string;
}

export const approveSellerListing = (listingId: string, approval: SellerListingApproval) =>
  post<RecordedApproval>(path`/operations/agent-admission/seller-listings/${listingId}/approve`, {
    ...approval,
    confirmSellerConsent: true,
    confirmOwnership: true,
  });
