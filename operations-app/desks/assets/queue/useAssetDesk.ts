import type { Link } from '@vemora/ui';
import { useState } from 'react';
import {
  type AssetQueue,
  type AssetQueuePage,
  getAssetPaperLink,
  type PaperFilter,
} from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import type { Place } from '../../../desk-kit/place/usePlace';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { nameOf, type RecordOf } from '../../../desk-kit/typing/recordOf';
import { type AsSeen, asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords } from '../assetWords';
import { usePaperOpener } from '../papers/usePaperOpener';
import { assetQueue } from '../queries';
import { useNote } from './useNote';

export type AssetPlace = Place<Partial<NonNullable<AppStackParams['PropertyDesk']>>>;
export type AssetDeskState = ReturnType<typeof useAssetDesk>;

/** What every queue of both desks is given. */
export interface QueueProps {
  desk: AssetDeskState;
  page: AssetQueuePage;
}

/** Sends one of the desk's many writes. */
type Decide = (still: StillSo) => Promise<unknown>;
/** What it rests on; nothing where it only adds, or where the service checks the version. */
type Rests = AsSeen<StillSo, unknown>;

interface Sent {
  decide: Decide;
  restsOn?: Rests;
  /** What it is for, where no record is open. */
  of?: RecordOf;
  /** What it sends, where that isn't the note. */
  form?: SentForm;
}

/** The open record, as its queue calls it. */
function titleOf(page: AssetQueuePage | undefined, id: string): string | undefined {
  const paper = page?.documents?.find(({ document_id }) => document_id === id);
  const problem = page?.cases?.find(({ case_id }) => case_id === id);
  return (
    page?.pendingListings?.find(({ listing_id }) => listing_id === id)?.title ??
    page?.openDeals?.find(({ deal_id }) => deal_id === id)?.listing.title ??
    (paper && `${codeWords(paper.category)} v${paper.version}`) ??
    (problem && codeWords(problem.kind))
  );
}

/** What every write of the desk has in common. */
export const ASSET_WRITE = {
  failed: messageOr('That did not work.'),
  refresh: ['asset-desk', 'asset-desk-listing', 'asset-deal', 'asset-settings', 'asset-products'],
  refreshAlways: true,
} as const;

/** The record closes with it, or stands far from the line that says so. */
export const doneWords = (of: RecordOf | undefined): string => {
  const name = nameOf(of);
  return name ? `${name}: Done.` : 'Done.';
};

const offsetOf = (asked = ''): number => (/^\d{1,7}$/.test(asked) ? Number(asked) : 0);

/** What the desks for vehicles and for property have in common: where the worker is, and what is sent. */
export function useAssetDesk(vertical: AssetVertical, place: AssetPlace, queue: AssetQueue) {
  const { params, change, open, linkTo } = place;
  const { record, deal, partner } = params;
  const offset = offsetOf(params.offset);
  const papers: PaperFilter = params.papers === 'accepted' ? 'accepted' : 'submitted';
  const pageRead = assetQueue(vertical, queue, offset, papers);
  const page = useRead(pageRead);
  const note = useNote(queue, record || deal || partner);
  const opener = usePaperOpener((paperId) => getAssetPaperLink(vertical, paperId));
  const opened = record || deal;
  const subjectOf = ({ of }: Sent) =>
    of ?? (opened ? { id: opened, name: titleOf(page.data, opened) } : undefined);
  const write = useWrite<unknown, Sent, StillSo>({
    ...ASSET_WRITE,
    form: ({ form }) => form ?? note.form,
    of: subjectOf,
    restsOn: ({ restsOn }) => restsOn ?? null,
    send: ({ decide }, { still }) => decide(still),
    done: (_, sent) => doneWords(subjectOf(sent)),
  });
  // The queue whose form sent the latest write.
  const [formOf, setFormOf] = useState<AssetQueue>();
  const isToldByForm = formOf === queue;
  const sendFrom = async (ownForm: AssetQueue | undefined, sent: Sent) => {
    // A second press sends nothing, and the first is still told where it was.
    if (!write.busy) setFormOf(ownForm);
    if (!(await write.run(sent))) return;
    if (sent.form) note.clear();
    if (record) change({ record: undefined, offset: undefined });
  };
  const clear = () => {
    write.clear();
    opener.clear();
  };

  return {
    vertical,
    place,
    queue,
    offset,
    papers,
    page,
    record,
    note,
    opener,
    write,
    /** Something may be decided now: for a reason, and on what stands at the service. */
    ready: !write.busy && isSettled(page) && note.text.trim() !== '',
    /** One write at a time. */
    send: (decide: Decide, restsOn?: Rests, of?: RecordOf) =>
      sendFrom(undefined, { decide, restsOn, of }),
    /** The same for a record of the page, which has no version: `see` takes from it what is decided on. */
    sendSeen: (see: (now: AssetQueuePage) => unknown, decide: Decide) =>
      sendFrom(undefined, { decide, restsOn: asSeen(pageRead, see) }),
    /** The same for the form of a queue, which tells by its own button how it ended. */
    sendForm: (form: SentForm, decide: Decide, restsOn?: Rests) =>
      sendFrom(queue, { form, decide, restsOn, of: form.record }),
    isToldByForm,
    /** What that form's `SendForm` is of. */
    formWrite: isToldByForm ? write : { busy: write.busy },
    /** Makes a button the one that opens this record. */
    opening: (id: string): Link & { disabled: boolean } => ({
      ...linkTo({ record: id }),
      // The end of a write closes the record that is open.
      disabled: page.isFetching || write.busy,
      onPress: () => {
        clear();
        open({ record: id });
      },
    }),
    closeRecord: () => {
      clear();
      note.clear();
      change({ record: undefined });
    },
    clear,
  };
}
