import { Badge, EmptyState, formatDateTime, ListGroup } from '@vemora/ui';
import type { WardDetail } from '../../../api/wardDesk/wardDesk';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { sentenceCode } from '../../../desk-kit/words';

/** What customers haven't collected yet. */
export const ParcelsWaiting = ({ of: { parcelsWaiting } }: { of: WardDetail }) =>
  parcelsWaiting.length > 0 ? (
    <ListGroup>
      {parcelsWaiting.map(({ packageId, trackingNumber, status, station, since }) => (
        <ListEntry key={packageId}>
          <RecordLine
            title={trackingNumber}
            mark={<Badge>{sentenceCode(status)}</Badge>}
            lines={[`${station || 'PUDO station'} · since ${formatDateTime(since)}`]}
          />
        </ListEntry>
      ))}
    </ListGroup>
  ) : (
    <EmptyState
      compact
      icon="package-check"
      title="No parcels waiting at this ward's PUDO stations."
    />
  );
