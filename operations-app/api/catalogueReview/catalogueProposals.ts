import { get, path, post } from '../request';

export type ProposalStatus = 'PENDING' | 'NEEDS_CHANGES' | 'APPROVED' | 'REJECTED';

/** A product that a merchant wants in the shared catalogue. */
export interface CatalogueProposal {
  proposal_id: string;
  version: number;
  name: string;
  /** Absent where Operations proposed it. */
  merchant?: { business_name: string } | null;
  category_id: string;
  subcategory_id: string;
  brand?: string | null;
  barcode?: string | null;
  /** Addresses, or paths of the service. */
  photo_urls?: string[] | null;
  /** As it is packed. */
  weight_kg?: string | number | null;
  length_cm?: string | number | null;
  width_cm?: string | number | null;
  height_cm?: string | number | null;
  description?: string | null;
  /** Products of the catalogue that may be the same, and by what they match. */
  duplicate_candidates?: { name: string; match: string }[] | null;
  /** Prefilled by the assistant, and confirmed by the merchant. */
  ai_assisted?: boolean;
  /** How many times it came again after changes were asked for. */
  resubmit_count?: number | null;
  /** Of the last decision. */
  review_reason?: string | null;
}

/** The service answers so many on a page, and fewer on the last one. */
export const PROPOSALS_PER_PAGE = 200;

export const listCatalogueProposals = (status: ProposalStatus, search: string, page: number) =>
  get<CatalogueProposal[]>(
    path`/operations/catalogue-proposals?status=${status}&q=${search}&page=${page}`,
  );

export type ProposalAction = 'approve' | 'request-changes' | 'reject';

export interface ProposalDecision {
  /** The version that was reviewed. */
  expectedVersion: number;
  /** The merchant sees it; an approval has none. */
  reason?: string;
}

export const decideCatalogueProposal = (
  proposalId: string,
  action: ProposalAction,
  decision: ProposalDecision,
) => post(path`/operations/catalogue-proposals/${proposalId}/${action}`, decision, 'versioned');

export interface ProductImport {
  created: number;
  rows: number;
  /** One for each row. */
  results: { row: number; status: string; reason?: string | null }[];
}

export const importCatalogueProducts = (csv: string) =>
  post<ProductImport>('/operations/catalogue-products/import', { csv });
