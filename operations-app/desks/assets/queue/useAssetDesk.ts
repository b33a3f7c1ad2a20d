import type { Link } from '@vemora/ui';
import { useState } from 'react';
import type { AssetQueue, AssetQueuePage, PaperFilter } from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { useForm } from '../../../desk-kit/form/useForm';
import { useDeskStack } from '../../../desk-kit/layout/useDeskStack';
import { useListAbove } from '../../../desk-kit/layout/useListAbove';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import type { Place } from '../../../desk-kit/place/usePlace';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords } from '../assetWords';
import { assetQueue } from '../queries';

export type AssetPlace = Place<Partial<NonNullable<AppStackParams['PropertyDesk']>>>;
export type AssetDeskState = ReturnType<typeof useAssetDesk>;

/** What every queue of both desks is given. */
export interface QueueProps {
  desk: AssetDeskState;
  page: AssetQueuePage;
}

/** One of the many things that a desk sends. */
interface Sent {
  send: (still: StillSo) => Promise<unknown>;
  /** Left out where a form of its own says it. */
  of?: RecordOf;
  restsOn?: AsSeen<StillSo, unknown>;
}

/** The open record, as its queue calls it. */
function titleOf(page: AssetQueuePage | undefined, id: string | undefined): string | undefined {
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
  done: 'Done.',
  failed: messageOr('That did not work.'),
  refresh: ['asset-desk', 'asset-desk-listing', 'asset-deal', 'asset-settings', 'asset-products'],
  refreshAlways: true,
} as const;

const useAssetWrite = (onSent?: () => void) =>
  useWrite<unknown, Sent, StillSo>({
    ...ASSET_WRITE,
    of: ({ of }) => of,
    restsOn: ({ restsOn }) => restsOn ?? null,
    send: async ({ send }, { still }) => {
      const answer = await send(still);
      onSent?.();
      return answer;
    },
  });

const offsetOf = (asked = ''): number => (/^\d{1,7}$/.test(asked) ? Number(asked) : 0);

/** What the desks for vehicles and for property have in common: where the worker is, and what is decided. */
export function useAssetDesk(vertical: AssetVertical, place: AssetPlace, queue: AssetQueue) {
  const { params, change, open, linkTo } = place;
  const { record, deal, partner } = params;
  // Whoever goes back finds the list where they left it.
  useDeskStack(record, Number.POSITIVE_INFINITY);
  useListAbove(deal || partner);
  const offset = offsetOf(params.offset);
  const papers: PaperFilter = params.papers === 'accepted' ? 'accepted' : 'submitted';
  const read = assetQueue(vertical, queue, offset, papers);
  const page = useRead(read);
  usePageTitle({ record: titleOf(page.data, record || deal) });
  /** The reason for whatever is decided on the open record. */
  const note = useForm({ text: '' }, { of: record || deal || queue, once: true });
  // It may be typed before its application is open, and outlives a look at the list, but goes to no other one.
  note.restsOn(read);
  const [notedOn, setNotedOn] = useState<string>();
  const noteIsOn = note.values.text ? partner || notedOn : undefined;
  if (noteIsOn !== notedOn) {
    if (noteIsOn && notedOn) note.reset();
    setNotedOn(noteIsOn);
  }
  const decision = useAssetWrite();
  // A note beside them belongs to no record, and begins afresh after each.
  const terms = useAssetWrite(note.reset);
  const busy = decision.busy || terms.busy;

  return {
    vertical,
    place,
    queue,
    offset,
    papers,
    read,
    page,
    record,
    note,
    /** What is decided on the open record. */
    decision,
    /** Changes of what is on sale, what is allowed and what it costs. */
    terms,
    busy,
    /** Something may be decided now: for a reason, and on what stands at the service. */
    ready: !busy && isSettled(page) && note.values.text.trim() !== '',
    /** Decides on the open record, which closes with it. One decision at a time. */
    deciding: (restsOn: AsSeen<StillSo, unknown>) => {
      const { run } = decision.with({ form: note, restsOn });
      return async (send: Sent['send']) => {
        if ((await run({ send })) && record) change({ record: undefined, offset: undefined });
      };
    },
    /** Makes a button the one that opens this record. */
    opening: (id: string): Link & { disabled: boolean } => ({
      ...linkTo({ record: id }),
      // The end of a write closes the record that is open.
      disabled: page.isFetching || busy,
      onPress: () => {
        decision.clear();
        open({ record: id });
      },
    }),
  };
}
