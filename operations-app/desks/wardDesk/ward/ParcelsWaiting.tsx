import { Badge, formatDateTime } from '@vemora/ui';
import type { WardDetail } from '../../../api/wardDesk/wardDesk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { sentenceCode } from '../../../desk-kit/words';

/** What customers haven't collected yet. */
export const ParcelsWaiting = ({ of: { parcelsWaiting } }: { of: WardDetail }) => (
  <RecordList
    of={parcelsWaiting}
    rowKey="packageId"
    empty={{ icon: 'package-check', title: "No parcels waiting at this ward's PUDO stations." }}
  >
    {({ trackingNumber, status, station, since }) => (
      <ListEntry>
        <RecordLine
          title={trackingNumber}
          mark={<Badge>{sentenceCode(status)}</Badge>}
          lines={[`${station || 'PUDO station'} · since ${formatDateTime(since)}`]}
        />
      </ListEntry>
    )}
  </RecordList>
);
