/** A contact of an application and whether its owner has proved it. */
export interface ContactState {
  value: string;
  verified: boolean;
}

/** An account that money goes to, with its numbers masked. */
export interface SavedPayoutAccount {
  id: string;
  accountType: 'BANK' | 'MOBILE_MONEY';
  /** Of mobile money: "MTN" or "AIRTEL". */
  provider?: string | null;
  msisdnMasked?: string | null;
  bankName?: string | null;
  accountNumberMasked?: string | null;
  accountHolderName?: string | null;
}

/** What the service holds of one place of a company beside the form values. */
export interface CompanyPlace {
  /** That of the place in the form values. */
  key: string;
  payoutAccounts: SavedPayoutAccount[];
  contacts?: ApplicationContacts | null;
}

interface CompanyView {
  /** For all places together. */
  sharedPayoutAccounts: SavedPayoutAccount[];
  /** That of the company, where places are added to one that stands. */
  payoutArrangement?: string | null;
  /** What the service missed first when the form was last saved. */
  firstProblem?: string | null;
  [view: string]: unknown;
}

/** A merchant company's accounts and contacts, which aren't part of its form values. */
export interface MerchantCompany extends CompanyView {
  merchants: CompanyPlace[];
  /** The fewest places that it may keep; 1 where it doesn't say. */
  minMerchants?: number | null;
  /** Where places are added to a company that stands. */
  addMerchantsToCompanyId?: string | null;
}

/** The same of a company that runs pickup points. */
export interface FacilityCompany extends CompanyView {
  facilities: CompanyPlace[];
  minFacilities?: number | null;
  addFacilitiesToOrganizationId?: string | null;
}

/** The same of a company that delivers, or of somebody who owns vehicles for it. */
export interface DeliveryCompany {
  /** Where vehicles are added to a company that stands, or changed there. */
  changeForOrganizationId?: string | null;
  minVehicles?: number | null;
  payoutAccounts?: SavedPayoutAccount[];
  /** Each with the areas in which it will work, once they are saved. */
  vehicles?: { key: string; area?: { city?: string | null; wards: string[] } | null }[];
  firstProblem?: string | null;
}

export interface ApplicationContacts {
  email?: ContactState | null;
  whatsapp?: ContactState | null;
}

interface ApplicationDocument {
  documentId: string;
  kind: string;
  label?: string;
  reviewStatus?: string;
  reviewReason?: string | null;
}

interface Agreement {
  kind: string;
  title: string;
  version: number | string;
  text: string;
  accepted: boolean;
  acceptedAt?: string | null;
  acceptedOlderVersion?: unknown;
}

interface ChecklistItem {
  key: string;
  entryKey?: string | null;
  entryLabel?: string | null;
  title: string;
  classification: string;
  explanation?: string | null;
  status: string;
  provided?: unknown;
  reviewNote?: string | null;
}

/** An application to join the staff or to become a partner, as the account service returns it. */
export interface OnboardingApplication {
  applicationId: string;
  /** In capitals: "OPERATOR", "RIDER", "MERCHANT_COMPANY", "PARTNER_ORGANIZATION"… */
  kind: string;
  /** "DRAFT", "MORE_INFORMATION_REQUIRED", "REJECTED", "APPROVED"… */
  status: string;
  /** Newer copies have higher versions. */
  version: number;
  /** The saved form values; each form knows its own. */
  data: Record<string, unknown>;
  contacts?: ApplicationContacts | null;
  documents?: ApplicationDocument[];
  requiredDocuments?: { kind: string; label: string; optional?: boolean }[];
  missingFields?: unknown[];
  agreements?: Agreement[];
  checklist?: ChecklistItem[];
  checklistSummary?: {
    required: { satisfied: number; total: number; outstanding?: string[] | null };
    recommended?: { missing?: string[] | null } | null;
  };
  payoutAccounts?: SavedPayoutAccount[];
  reviewNote?: string | null;
  decision?: {
    reason?: { label?: string } | null;
    message?: string | null;
    nextStep?: string | null;
  } | null;
  submittedAt?: string | null;
  accountPhone?: string | null;
  accountEmail?: string | null;
  company?: MerchantCompany | null;
  deliveryCompany?: DeliveryCompany | null;
  facilityCompany?: FacilityCompany | null;
}

/** An entry of a choice list. */
export interface Choice {
  value: string;
  label: string;
}

interface Named {
  id: string;
  name: string;
}

interface Pictured {
  image_url?: string | null;
  image_fallback_url?: string | null;
}

/** What a merchant may say that the business sells or provides. */
export interface BusinessCategoryOption extends Named, Pictured {
  /** "GOODS", "RESTAURANT", "MOTORS" or "PROPERTY". */
  vertical?: string | null;
  /** What the marketplace asks for before it can be sold. */
  requirement?: string | null;
}

/** A top category of the merchant registration. */
export interface CatalogueRoot extends BusinessCategoryOption {
  /** Sold to people. */
  b2c?: boolean;
  /** Sold to businesses. */
  b2b?: boolean;
  /** Activities that list it besides the general ones: "HEALTH", "BUILD". */
  specialistActivities?: string[] | null;
}

/** A category below a root, or below another detail. */
export interface CatalogueDetail extends Named, Pictured {
  rootId: string;
  parentId: string;
  b2c?: boolean;
  specialistActivities?: string[] | null;
}

/** The choice lists of the onboarding forms. */
export interface OnboardingFormOptions {
  countries: Named[];
  cities: (Named & { countryId: string; merchantSupported?: boolean })[];
  wards: (Named & { cityId: string })[];
  vehicleTypes: Choice[];
  /** The makes and models of each vehicle type. */
  vehicleMakeModels: Record<string, (string | Choice)[]>;
  businessCategories: BusinessCategoryOption[];
  categories: Named[];
  businessTypes: Choice[];
  serviceScopes?: Choice[];
  merchantTypes?: Choice[];
  merchantPayoutMethods?: Choice[];
  merchantContactModes?: Choice[];
  payoutArrangements: Choice[];
  facilityTypes: Choice[];
  stationTypes: Choice[];
  /** For the merchant registration only. */
  merchantRegistrationCatalogue?: {
    roots: CatalogueRoot[];
    details: CatalogueDetail[];
  };
}

/** A company's invitation to work for it. */
export interface CompanyInvitation {
  /** Answers the invitation. */
  memberId: string;
  company: string;
  /** "ADMIN" or a worker's role. */
  role: string;
  merchants?: 'ALL' | string[];
}
