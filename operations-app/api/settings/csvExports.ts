import { getText, path, withQuery } from '../request';
import type { ExportDataset } from '../vocabulary';

/** Both days included, as YYYY-MM-DD. */
export interface ExportRange {
  from: string;
  to: string;
}

export const downloadOperationsExport = (
  dataset: ExportDataset,
  { from, to, cityId }: ExportRange & { cityId?: string },
) => getText(withQuery(path`/operations/exports/${dataset}?from=${from}&to=${to}`, { cityId }));

export const downloadAuditExport = ({ from, to }: ExportRange) =>
  getText(path`/operations/audit-export?from=${from}&to=${to}`);
