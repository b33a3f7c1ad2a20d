import { useForm } from '../../../desk-kit/form/useForm';
import { matchingRecords } from '../../../desk-kit/read/searchMatches';
import type { PersonalSalesView } from '../salesViews';
import {
  type AnyRecord,
  isRecordView,
  recordDetail,
  recordId,
  recordLabel,
  recordText,
} from './recordViews';

/** The records of a list that match what is searched for, and the one that is open. */
export function useFoundRecords(
  view: PersonalSalesView,
  list: unknown,
  openId: string | undefined,
) {
  const search = useForm({ text: '' }, { of: view });
  const records = isRecordView(view) && Array.isArray(list) ? (list as AnyRecord[]) : [];
  const matching = isRecordView(view)
    ? matchingRecords(
        records,
        search.values.text,
        (record) => recordId(view, record),
        openId,
        (record) => recordText(view, record),
      ).map((record) => ({
        id: recordId(view, record),
        label: recordLabel(view, record),
        detail: recordDetail(view, record),
        record,
      }))
    : [];
  const open = openId ? matching[0] : undefined;
  return { search: search.field('text'), matching, open: open?.record, name: open?.label };
}

export type FoundRecords = ReturnType<typeof useFoundRecords>;
