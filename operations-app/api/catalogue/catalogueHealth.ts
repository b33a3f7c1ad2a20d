import { get, getNow, path, post, type StillSo } from '../request';
import type { SalesChannel } from './catalogue';

interface Named {
  id: string;
  name: string;
}

interface NamedCategory {
  category_id: string;
  name?: string | null;
}

/** How the special marketplaces stand in the catalogue. An older service has less of it. */
export interface SpecialistReport {
  partition_status: string;
  ready: boolean;
  build_group_count: number;
  /** Product types, as below. */
  build_leaf_count: number;
  shop_leaf_count: number;
  specialist_verticals?: {
    vertical: string;
    status: string;
    group_count: number;
    leaf_count: number;
    groups: (Named & { product_count: number })[];
  }[];
  farm_unavailable_groups?: Named[];
  specialist_issues?: { category_id: string; reason: string }[];
  missing_build_groups: Named[];
  taxonomy_issues?: (NamedCategory & { reason: string })[];
  unresolved_published_categories?: (NamedCategory & { product_count: number })[];
  /** What customers see in Build. */
  build_groups: (Named & { products: Named[] })[];
}

export interface CatalogueIntegrityReport {
  ok: boolean;
  checks: {
    key: string;
    label: string;
    /** How many records fail it. */
    count: number;
    /** "ERROR", or something less. */
    severity: string;
    sample: string[];
  }[];
  consumer_goods_presentation?: Partial<SpecialistReport> | null;
}

export type OldRecordOutcome =
  'UNRESOLVED' | 'DEPRECATED' | 'MERGED' | 'RENAMED' | 'DIRECT_MAPPING';

/** A category from before the current catalogue. */
export interface OldRecord {
  legacy_id: string;
  legacy_name: string;
  legacy_origin: string;
  /** What it is now. */
  target?: { name: string } | null;
  note?: string | null;
  outcome: OldRecordOutcome;
}

export interface OldRecords {
  counts: Record<string, number>;
  mappings: OldRecord[];
}

export interface BuyerCategory extends Named {
  children: (Named & { children: Named[] })[];
}

export const getCatalogueIntegrity = () =>
  getNow<CatalogueIntegrityReport>('/operations/catalogue/integrity');

export const getOldRecords = (outcome: OldRecordOutcome) =>
  getNow<OldRecords>(path`/operations/catalogue/legacy-mappings?outcome=${outcome}`);

export const settleOldRecord = (
  id: string,
  settled: { outcome: 'DIRECT_MAPPING' | 'DEPRECATED'; targetId?: string; reason?: string },
  still: StillSo,
) => post(path`/operations/catalogue/legacy-mappings/${id}`, settled, still);

/** The tree as buyers receive it. */
export const getBuyerTree = (channel: SalesChannel) =>
  get<{ categories: BuyerCategory[] }>(path`/catalogue/tree?channel=${channel}`);
