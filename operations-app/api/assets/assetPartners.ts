import { listedRows } from '../listedRows';
import type { AssetVertical } from '../merchants/merchantTools';
import { getNow, path, post, type StillSo } from '../request';
import { type Amount, assetDeskPath } from './assetDesk';

/** An inspector or another professional whom customers book. */
export interface ProfessionalPartner {
  partner_id: string;
  business_name: string;
  professionLabel: string;
  account_type: string;
  service_districts?: string[];
  checklist: { completionPercent: number };
  credentialSummary?: unknown[];
  submitted_at?: string | null;
  created_at: string;
}

export interface PartnerCredential {
  credentialId: string;
  title: string;
  kind: string;
  issuer?: string | null;
  numberMasked?: string | null;
  statusLabel: string;
  reviewNote?: string | null;
}

export interface PartnerBooking {
  booking_id: string;
  rating?: number | null;
  review?: string | null;
  review_hidden_at?: string | null;
  review_hidden_reason?: string | null;
}

export interface ProfessionalPartnerDetail {
  partner: {
    partner_id: string;
    business_name: string;
    state: string;
    account_id: string;
    account_type: string;
    business_registration_no?: string | null;
    contact_phone?: string | null;
    contact_email?: string | null;
    qualifications?: string | null;
    specialisations?: string[];
    services?: { name: string }[];
    bookings?: PartnerBooking[];
  };
  professionLabel: string;
  checklist: { items: { key: string; label: string; done: boolean; required: boolean }[] };
  credentials?: PartnerCredential[];
  /** Complaints about the partner. */
  cases?: {
    case_id: string;
    created_at: string;
    state?: string;
    status?: string;
    description?: string | null;
  }[];
  events?: {
    event_id: string;
    created_at: string;
    entity_type: string;
    action: string;
    actor_type: string;
    actor_id?: string | null;
    details?: { note?: string | null } | null;
  }[];
}

export const ASSET_PRODUCT_KINDS = [
  'FEATURED_LISTING',
  'DEALER_SUBSCRIPTION',
  'AGENCY_SUBSCRIPTION',
  'DEVELOPER_SUBSCRIPTION',
  'LEAD_PACKAGE',
  'INSPECTION_SERVICE',
  'DUE_DILIGENCE_COORDINATION',
  'PREMIUM_ANALYTICS',
  'STOREFRONT',
  'SPONSORED_ADVERTISING',
  'FINANCE_REFERRAL',
  'INSURANCE_REFERRAL',
] as const;

/** What sellers can buy for their listings. */
export interface PaidProduct {
  product_id: string;
  name: string;
  kind: string;
  price: Amount;
  billing_period?: string | null;
  eligibility: string;
  active: boolean;
  effective_from?: string | null;
  lead_quantity?: number | string | null;
}

/** A new one has no id yet. */
export type PaidProductChange = Partial<PaidProduct> & { kind: string; active: boolean };

export const listProfessionalPartners = async (vertical: AssetVertical, state: string) =>
  listedRows<ProfessionalPartner>(
    await getNow(assetDeskPath(vertical) + path`/partners?state=${state}`),
  );

export const getProfessionalPartner = (vertical: AssetVertical, partnerId: string) =>
  getNow<ProfessionalPartnerDetail>(assetDeskPath(vertical) + path`/partners/${partnerId}`);

export const getCredentialLink = (vertical: AssetVertical, credentialId: string) =>
  getNow<{ url: string }>(
    assetDeskPath(vertical) + path`/partner-credentials/${credentialId}/open`,
  );

export const decideCredential = (
  vertical: AssetVertical,
  credentialId: string,
  decision: { decision: 'VERIFIED' | 'REJECTED'; note: string },
  still: StillSo,
) => post(assetDeskPath(vertical) + path`/partner-credentials/${credentialId}`, decision, still);

export const decideProfessionalPartner = (
  vertical: AssetVertical,
  partnerId: string,
  decision: { decision: string; note: string },
  still: StillSo,
) => post(assetDeskPath(vertical) + path`/partners/${partnerId}`, decision, still);

export const hidePartnerReview = (
  vertical: AssetVertical,
  bookingId: string,
  reason: string,
  still: StillSo,
) => post(assetDeskPath(vertical) + path`/partner-reviews/${bookingId}/hide`, { reason }, still);

/** As the service wrote them, since a product goes back whole. */
export const listPaidProducts = async (vertical: AssetVertical) =>
  listedRows<PaidProduct>(await getNow(`${assetDeskPath(vertical)}/products`, { asWritten: true }));

export const savePaidProduct = (
  vertical: AssetVertical,
  product: PaidProductChange,
  _still: StillSo,
) => post(`${assetDeskPath(vertical)}/products`, product);
