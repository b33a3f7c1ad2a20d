/*
 * Reads the open handover exceptions and shows them as a list, with one write that records a
 * resolution for whichever entry sends it. After a successful write the operational views are
 * refreshed, and the resolved parcel drops out of the list.
 */
import { Section } from '@vemora/ui';
import { resolveHandoverException } from '../../../api/dispatch/handoverExceptions';
import type { StillSo } from '../../../api/request';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { handoverExceptions } from '../queries';
import { HandoverException, type Resolution } from './HandoverException';

/** Parcels that their receivers did not take over, until somebody has recorded what became of them. */
export function HandoverExceptions() {
  // Lives above the entries, so it outlasts the one that disappears once its resolution is
  // recorded.
  const resolve = useWrite<unknown, Resolution, StillSo>({
    // Nobody records twice what became of a parcel.
    restsOn: asSeen(handoverExceptions, (items, { itemId }: Resolution) => {
      const item = items.find(({ item_id }) => item_id === itemId);
      // The decision and the note are what a resolution rests on; photos, parties and times are
      // left out. An item that is no longer listed gives `undefined`.
      return item && { decision: item.decision, note: item.note };
    }),
    // `still` has to travel with the text, as it carries the state that the resolution rests on.
    send: ({ itemId, resolution }, { still }) =>
      resolveHandoverException(itemId, resolution, still),
    done: 'The resolution is recorded.',
    failed: 'Could not record the resolution.',
    refresh: OPERATIONAL_VIEW_KEYS,
  });
  return (
    <Section title="Handover exceptions">
      <DeskRead
        of={useRead(handoverExceptions)}
        compact
        errorTitle="Couldn't load handover exceptions"
      >
        {(items) => (
          <RecordList
            of={items}
            rowKey="item_id"
            empty={{ icon: 'check-circle', title: 'No open handover exceptions in your cities.' }}
          >
            {(item) => <HandoverException of={item} write={resolve} />}
          </RecordList>
        )}
      </DeskRead>
    </Section>
  );
}
