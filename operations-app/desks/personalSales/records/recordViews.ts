import { joined, lowerCode } from '../../../desk-kit/words';
import type { PersonalSalesView } from '../salesViews';
import { stateLabel } from '../uncollected/uncollectedWords';

/** The field that tells the records of a view apart. */
const IDS = {
  MODERATION: 'case_id',
  LISTINGS: 'listing_id',
  RETURNS: 'return_case_id',
  UNCOLLECTED: 'case_id',
  REPORTS: 'report_id',
} as const;

/** The views in which a record is found and opened before anything is decided. */
export type RecordView = keyof typeof IDS;

export const isRecordView = (view: PersonalSalesView): view is RecordView =>
  Object.hasOwn(IDS, view);

/** What the lists have in common: any of these may be missing. */
export interface AnyRecord {
  case_id?: string;
  listing_id?: string;
  return_case_id?: string;
  report_id?: string;
  listing?: { title?: string };
  title?: string;
  return_tracking_number?: string;
  order_number?: string | null;
  subject_type?: string;
  subject_id?: string;
  reason?: string;
  state?: string;
  /** Only a name where the record is a listing. */
  seller?: string | { display_name?: string };
}

export const recordId = (view: RecordView, record: AnyRecord): string => String(record[IDS[view]]);

export const recordLabel = (view: RecordView, record: AnyRecord): string =>
  String(
    record.listing?.title ??
      record.title ??
      record.return_tracking_number ??
      record.order_number ??
      record.subject_type ??
      recordId(view, record),
  );

const sellerName = ({ seller }: AnyRecord): string | undefined =>
  typeof seller === 'object' ? seller?.display_name : seller;

/** What tells a record from others with the same label, and whether it waits for a decision. */
export const recordDetail = (view: RecordView, record: AnyRecord): string =>
  joined(
    record.subject_id,
    record.reason && lowerCode(record.reason),
    record.state && (view === 'UNCOLLECTED' ? stateLabel : lowerCode)(record.state),
    sellerName(record),
  );

export function recordText(view: RecordView, record: AnyRecord): string {
  const { seller } = record;
  const name = typeof seller === 'object' ? seller?.display_name : undefined;
  return `${recordLabel(view, record)} ${name ?? ''}`;
}
