import { get, path, post } from '../request';

export interface ComplianceFlag {
  listing: string;
  reasonCode: string;
  flagStatus: string;
  merchantMessage: string;
  requiredAction: string;
  /** Never shown to the merchant. */
  note: string;
}

export interface MerchantCompliance {
  escalation: {
    window_days: number;
    confirmed_in_window: number;
    awaiting_review: number;
    /** What follows on the next confirmed violation. */
    recommended_if_confirmed?: { action: string; duration_days?: number | null } | null;
    note: string;
  };
  flags: {
    restriction_id: string;
    product_name?: string | null;
    flag_status: string;
    reason_label: string;
  }[];
  violations: {
    violation_id: string;
    policy_code: string;
    status: string;
    enforcement_action?: string | null;
  }[];
}

export interface PolicyImpact {
  checked: number;
  /** Listings by what would become of them. */
  counts: Record<string, number>;
  sample: { outcome: string; name: string; rules: string[] }[];
  note: string;
}

export const getComplianceReasons = () =>
  get<{ reasonCodes: Record<string, string> }>(
    '/operations/marketplace-trust/compliance/reason-codes',
  );

export const flagListing = (flag: ComplianceFlag) =>
  post(path`/operations/marketplace-trust/listings/${flag.listing.trim()}/flags`, flag);

export const getMerchantCompliance = (merchantId: string) =>
  get<MerchantCompliance>(path`/operations/marketplace-trust/merchants/${merchantId}/compliance`);

export const getPolicyImpact = (versionId: string) =>
  get<PolicyImpact>(path`/operations/marketplace-trust/policies/${versionId}/impact`);

export const revokeDigitalItem = (itemId: string, reason: string) =>
  post(
    path`/operations/marketplace-trust/digital-items/${itemId}/revoke`,
    { reason },
    'same again',
  );
