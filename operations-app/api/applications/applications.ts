// Applications of partners; each is addressed by its `lead_id`.

import { get, path, post, type StillSo, withQuery } from '../request';

/** What an applicant filled in; each kind of application has its own form. */
export type ApplicationData = Record<string, unknown>;

export interface ApplicationDocument {
  document_id: string;
  kind: string;
  /** Of the stored file. */
  url?: string | null;
}

/** An application as the list has it. */
export interface ListedApplication {
  lead_id: string;
  kind: string;
  name: string;
  application_status: string;
  version: number;
  phone_masked?: string | null;
  /** Without a city only workers of the whole platform see it. */
  city_id?: string | null;
  ownership_type?: string | null;
  application_data?: ApplicationData | null;
  documents?: ApplicationDocument[] | null;
  /** The labels of what the applicant hasn't given yet. */
  missing_fields?: string[] | null;
  /** False where this worker may not approve it. */
  can_approve?: boolean;
  review_note?: string | null;
  /** The record that the approval created. */
  approved_entity_type?: string | null;
  approved_entity_id?: string | null;
}

export const listApplications = (status?: string, kind?: string) =>
  get<ListedApplication[]>(withQuery('/operations/applications', { status, kind }));

interface PartnerContact {
  value: string;
  verified: boolean;
}

export interface PartnerContacts {
  email?: PartnerContact | null;
  whatsapp?: PartnerContact | null;
}

/** An account for payouts, with its number masked. */
export interface MaskedAccount {
  /** "BANK", or mobile money. */
  accountType: string;
  bankName?: string | null;
  accountNumberMasked?: string | null;
  provider?: string | null;
  msisdnMasked?: string | null;
}

/** What the applicant uploaded for one type of document. */
export interface DocumentSlot {
  kind: string;
  label: string;
  required: boolean;
  documents: {
    documentId: string;
    /** "APPROVED", "REJECTED", or still to be decided. */
    status: string;
    uploadedAt: string;
    reason?: string | null;
  }[];
}

export interface ChecklistItem {
  key: string;
  /** The entry that it belongs to. */
  entryKey?: string | null;
  entryLabel?: string | null;
  title: string;
  /** "REQUIRED", or of another class that never blocks an approval. */
  classification: string;
  /** Neither true nor false where the reviewer decides. */
  provided?: unknown;
  status: string;
  reviewNote?: string | null;
}

export interface ChecklistSummary {
  required: { satisfied: number; total: number; outstanding: string[] };
  recommended: { provided: number; total: number; missing: string[] };
  contextual: { provided: number; total: number };
  /** What the business can't do yet, and the item that it waits for. */
  blockers: { capability: string; entryLabel?: string | null; item: string }[];
}

export interface ReviewedEntry {
  entryKey: string;
  label: string;
  status: string;
  note?: string | null;
}

/** The entries of an application, such as its business locations. */
export interface EntryReviewState {
  total: number;
  reviewed: number;
  unreviewed: number;
  needsClarification: number;
  entries: ReviewedEntry[];
}

/** What a business asks to sell. */
export interface RequestedActivity {
  activity: string;
  roles?: string[] | null;
  categories?: string[] | null;
  subcategories?: string[] | null;
  healthBusinessTypes?: string[] | null;
}

/** A place of a company: how to reach it and where its money goes. */
export interface PlaceFindings {
  /** That of the place in the form. */
  key: string;
  contacts?: PartnerContacts | null;
  payoutAccounts?: MaskedAccount[] | null;
}

export interface MerchantFindings {
  sharedPayoutAccounts?: MaskedAccount[] | null;
  merchants: PlaceFindings[];
}

export interface FacilityFindings {
  sharedPayoutAccounts?: MaskedAccount[] | null;
  facilities: PlaceFindings[];
}

export interface VehicleFindings {
  vehicles: {
    key: string;
    /** The approved vehicle that the entry changes. */
    changesVehicleId?: string | null;
    plateAlsoOnIndividualRider?: boolean;
    /** Absent where the chosen area isn't valid. */
    area?: { country?: string | null; city?: string | null; wards: string[] } | null;
  }[];
}

/** All that is known of an application while it is reviewed. */
export interface ApplicationReviewDetail {
  version: number;
  application_status: string;
  application_data?: ApplicationData | null;
  documents?: ApplicationDocument[] | null;
  item_validations?: { item_type: string; item_key: string; outcome: string }[] | null;
  business_contacts?: PartnerContacts | null;
  payout_accounts?: MaskedAccount[] | null;
  document_review?: {
    slots: DocumentSlot[];
    /** Older files that were stored without a type. */
    unclassified: { storedKind: string }[];
    verification_note?: string | null;
  } | null;
  checklist?: ChecklistItem[] | null;
  checklist_summary?: ChecklistSummary | null;
  entry_review?: EntryReviewState | null;
  agreement_acceptances?: { kind: string; version: string | number; acceptedAt: string }[] | null;
  /** What the platform has not verified. */
  verification_limits?: string[] | null;
  merchant_registration?: RequestedActivity[] | null;
  company?: MerchantFindings | null;
  facility_company?: FacilityFindings | null;
  delivery_company?: VehicleFindings | null;
}

export const getApplicationDetail = (leadId: string) =>
  get<ApplicationReviewDetail>(path`/operations/applications/${leadId}`);

export const startApplicationReview = (leadId: string) =>
  post(path`/operations/applications/${leadId}/start-review`, undefined, 'same again');

/** What the reviewer fills in for missing fields, by the field's label, and `reviewedVersion`. */
export type ApplicationValues = Record<string, string | number | undefined>;

export const approveApplication = (leadId: string, values: ApplicationValues, still: StillSo) =>
  post(path`/operations/applications/${leadId}/approve`, values, still);

export interface ApplicationRejection {
  reasonCode: string;
  customerNote?: string;
  internalNote?: string;
  reviewedVersion?: number;
}

export const rejectApplication = (
  leadId: string,
  rejection: ApplicationRejection,
  still: StillSo,
) => post(path`/operations/applications/${leadId}/reject`, rejection, still);

/** @param ask What the applicant is asked for. */
export const requestApplicationInfo = (leadId: string, ask: string) =>
  post(path`/operations/applications/${leadId}/request-info`, { ask });

export interface DocumentDecision {
  documentId: string;
  status: 'APPROVED' | 'REJECTED';
  reason: string;
}

export const reviewApplicationDocument = (leadId: string, decision: DocumentDecision) =>
  post(path`/operations/applications/${leadId}/document-review`, decision);

export interface EntryDecision {
  entryKey: string;
  status: string;
  note: string;
}

/** Sent with the entry's key as the item has it. */
export interface ChecklistDecision {
  itemKey: string;
  entryKey?: string | null;
  status: string;
  note: string;
}

export const reviewApplicationChecklistItem = (leadId: string, decision: ChecklistDecision) =>
  post(path`/operations/applications/${leadId}/checklist-review`, decision);

export const reviewApplicationEntry = (leadId: string, decision: EntryDecision) =>
  post(path`/operations/applications/${leadId}/entry-review`, decision);

export interface ApplicationValidation {
  itemType: 'FIELD' | 'DOCUMENT';
  itemKey: string;
  outcome: 'VALIDATED';
}

export const validateApplicationItem = (leadId: string, validation: ApplicationValidation) =>
  post(path`/operations/applications/${leadId}/validations`, validation);

export const setApplicationCity = (leadId: string, cityId: string) =>
  post(path`/operations/applications/${leadId}/city`, { cityId }, 'same again');

/** What a Ward Manager found on a visit to the applicant. */
export interface VisitFindings {
  recommendationId: string;
  /** "RECOMMEND", or not. */
  recommendation: string;
  workerName?: string | null;
  wardName?: string | null;
  notes: string;
  visitedAt: string;
  locationConfirmed: boolean;
  photosConfirmed: boolean;
  trainedOnApp: boolean;
}

export const listApplicationWardRecommendations = (leadId: string) =>
  get<VisitFindings[]>(path`/operations/applications/${leadId}/ward-recommendations`);

export interface RejectionReason {
  code: string;
  label: string;
  active: boolean;
  /** What the applicant can do next: "ALLOWED", "APPEAL_REQUIRED", or nothing. */
  resubmission: string;
  customer_message?: string | null;
}

export const listRejectionReasons = () =>
  get<{ reasons: RejectionReason[] }>('/operations/partners/merchant-accounts/rejection-reasons');
