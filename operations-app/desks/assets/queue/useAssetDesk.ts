import type { Link } from '@vemora/ui';
import {
  type AssetQueue,
  type AssetQueuePage,
  getAssetPaperLink,
  type PaperFilter,
} from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import type { Place } from '../../../desk-kit/place/usePlace';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords } from '../assetWords';
import { usePaperOpener } from '../papers/usePaperOpener';
import { assetQueue } from '../queries';

export type AssetPlace = Place<Partial<NonNullable<AppStackParams['PropertyDesk']>>>;
export type AssetDeskState = ReturnType<typeof useAssetDesk>;

/** What every queue of both desks is given. */
export interface QueueProps {
  desk: AssetDeskState;
  page: AssetQueuePage;
}

/** One of the many decisions on the open record. */
interface Decided {
  send: (still: StillSo) => Promise<unknown>;
  done: string;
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
  failed: messageOr('That did not work.'),
  refresh: ['asset-desk', 'asset-desk-listing', 'asset-deal', 'asset-settings', 'asset-products'],
  refreshAlways: true,
} as const;

const offsetOf = (asked = ''): number => (/^\d{1,7}$/.test(asked) ? Number(asked) : 0);

/** What the desks for vehicles and for property have in common: where the worker is, and what is decided. */
export function useAssetDesk(vertical: AssetVertical, place: AssetPlace, queue: AssetQueue) {
  const { params, change, linkTo } = place;
  const { record, deal, partner } = params;
  const offset = offsetOf(params.offset);
  const papers: PaperFilter = params.papers === 'accepted' ? 'accepted' : 'submitted';
  const read = assetQueue(vertical, queue, offset, papers);
  const page = useRead(read);
  usePageTitle({ record: titleOf(page.data, record || deal) });
  /** The reason for whatever is decided on the open record. */
  const note = useForm({ text: '' }, { of: record || deal || partner || queue, once: true });
  const opener = usePaperOpener((paperId) => getAssetPaperLink(vertical, paperId));
  const write = useWrite({
    ...ASSET_WRITE,
    send: ({ send }: Decided, { still }: { still: StillSo }) => send(still),
    done: (_, { done }) => done,
  });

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
    opener,
    busy: write.busy,
    /** Something may be decided now: for a reason, and on what stands at the service. */
    ready: !write.busy && isSettled(page) && note.values.text.trim() !== '',
    /** Decides on the open record, which closes with it. One decision at a time. */
    deciding: (restsOn: AsSeen<StillSo, unknown>) => {
      const { run } = write.with({ form: note, restsOn });
      return async (done: string, send: Decided['send']) => {
        if ((await run({ send, done })) && record) change({ record: undefined, offset: undefined });
      };
    },
    /** Makes a button the one that opens this record. */
    opening: (id: string): Link & { disabled: boolean } => ({
      ...linkTo({ record: id }),
      // The end of a write closes the record that is open.
      disabled: page.isFetching || write.busy,
    }),
  };
}
