import { apiFetch } from '../../core/client';
import type { SavedCitySetting } from '../pricing/cityChanges';
import { get, post } from '../request';

type Counts = Record<string, number>;

/** How many categories have a policy, and a packed weight and size. */
export interface ShippingCoverage {
  /** Of the installed baseline. */
  seedVersion: string;
  totalCategoryRecords: number;
  activeLeaves: number;
  deliveryEligibleLeaves: number;
  policyCoverage: {
    withEffectivePolicy: number;
    ownPolicy: number;
    inheritedPolicy: number;
    unconfiguredFallingBackToMeasure: number;
  };
  /** A missing mode counts 0. */
  listingModes: Counts;
  measurementCoverage: {
    leavesWithDefaults: number;
    evidenceBackedDefaults: number;
    autoReady: number;
    confirmReady: number;
  };
  measurementBaseline?: {
    profileVersion: string;
    withWeight: number;
    eligibleLeaves: number;
    withDimensions: number;
    estimateCoveragePct: number;
    withAttributeProfiles: number;
    operationsApproved: number;
    requiringConfirmation: number;
    requiringMeasurementBeforeDispatch: number;
    bySourceType: Counts;
    missing: unknown[];
    invalidProfiles: unknown[];
  } | null;
  /** Changes that wait for a City Manager. */
  pendingApproval: number;
  openPolicyRowsBySource: Counts;
  integrity: {
    invalidCategoryReferences: unknown[];
    conflictingPolicies: unknown[];
    invalidHandlingFlags: unknown[];
    invalidHandlingRules: unknown[];
  };
  needsEvidence: { name: string }[];
}

export const getShippingCoverage = () =>
  get<ShippingCoverage>('/operations/shipping-defaults/coverage');

export interface DefaultsRun {
  run_id: string;
  started_at: string;
  kind: string;
  status: string;
  seed_version?: string | null;
  actor?: string | null;
  summary?: Record<string, unknown> | null;
}

export const listDefaultsRuns = () =>
  get<{ runs: DefaultsRun[] }>('/operations/shipping-defaults/runs', { asWritten: true });

/** What the generator would set for one category. It goes back just as it came. */
export interface DefaultsProposal {
  categoryId: string;
  name: string;
  /** How far the service trusts it: one of AUTO_ELIGIBLE, REVIEW_REQUIRED, INSUFFICIENT_EVIDENCE, REJECTED. */
  status: string;
  /** "UNCHANGED" where it is in force already. */
  change: string;
  origin: string;
  listingMode: string;
  variability: string | null;
  handlingFlags: string[];
  requiredAttributes: string[];
  measurement: Record<'weightKg' | 'lengthCm' | 'widthCm' | 'heightCm', number | null> | null;
  evidence: { citations: string[]; status: string };
  issues: string[];
}

export interface GeneratedDefaults {
  summary: Record<
    | 'total'
    | 'new'
    | 'changed'
    | 'unchanged'
    | 'autoEligible'
    | 'reviewRequired'
    | 'insufficientEvidence'
    | 'rejected',
    number
  >;
  ai: { provider: string | null; calls: number; cached: number };
  proposals: DefaultsProposal[];
}

export interface GeneratorRequest {
  scope: 'UNRESOLVED' | 'ALL' | 'SELECTED';
  categoryIds: string[];
  useAi: boolean;
}

/** Changes nothing. The proposals go back as they came, so nothing is left out of them. */
export const generateShippingDefaults = (request: GeneratorRequest) =>
  apiFetch<GeneratedDefaults>('/operations/shipping-defaults/generate', {
    method: 'POST',
    body: request,
    asWritten: true,
  });

/** Says what an import would do, and does nothing. */
export const previewDefaultsImport = (proposals: DefaultsProposal[]) =>
  post<{ summary: Record<string, unknown> }>(
    '/operations/shipping-defaults/preview-import',
    {
      proposals,
    },
    'same again',
  );

export interface DefaultsBatch {
  proposals: DefaultsProposal[];
  /** The city whose City Manager approves. */
  cityId?: string;
  reason: string;
}

export const submitShippingDefaults = (batch: DefaultsBatch) =>
  post<SavedCitySetting>('/operations/shipping-defaults/submit', batch);
