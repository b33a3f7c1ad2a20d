/** A contact of an application and whether its owner has proved it. */
export interface ContactState {
  value: string;
  verified: boolean;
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
  /** In capitals: "OPERATOR", "RIDER", "MERCHANT_COMPANY"… */
  kind: string;
  /** "DRAFT", "MORE_INFORMATION_REQUIRED", "REJECTED", "APPROVED"… */
  status: string;
  /** Newer copies have higher versions. */
  version: number;
  /** The saved form values; each form knows its own. */
  data: Record<string, unknown>;
  contacts?: { email?: ContactState | null; whatsapp?: ContactState | null };
  documents?: ApplicationDocument[];
  requiredDocuments?: { kind: string; label: string; optional?: boolean }[];
  missingFields?: unknown[];
  agreements?: Agreement[];
  checklist?: ChecklistItem[];
  checklistSummary?: {
    required: { satisfied: number; total: number; outstanding: string[] };
    recommended: { missing: string[] };
  };
  payoutAccounts?: Record<string, unknown>[];
  reviewNote?: string | null;
  decision?: {
    reason?: { label?: string } | null;
    message?: string | null;
    nextStep?: string | null;
  } | null;
  submittedAt?: string | null;
  accountPhone?: string | null;
  accountEmail?: string | null;
  company?: Record<string, unknown> | null;
  deliveryCompany?: Record<string, unknown> | null;
  facilityCompany?: Record<string, unknown> | null;
}

interface Choice {
  value: string;
  label: string;
}

interface Named {
  id: string;
  name: string;
}

/** The choice lists of the onboarding forms. */
export interface OnboardingFormOptions {
  countries: Named[];
  cities: (Named & { countryId: string; merchantSupported?: boolean })[];
  wards: (Named & { cityId: string })[];
  vehicleTypes: Choice[];
  /** The makes and models of each vehicle type. */
  vehicleMakeModels: Record<string, unknown>;
  businessCategories: (Named & Record<string, unknown>)[];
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
    roots: (Named & Record<string, unknown>)[];
    details: (Named & { rootId: string } & Record<string, unknown>)[];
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
