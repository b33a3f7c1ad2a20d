import { Badge, LoadingSkeleton } from '@vemora/ui';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { orDash } from '../../desk-kit/words';
import { parcelsInTransit } from './queries';
import { parcelName, transitLine } from './stationWords';

/** The parcels that travel to a station. */
export const TransitTab = () => (
  <DeskRead
    of={useRead(parcelsInTransit)}
    errorTitle="Couldn't load parcels in transit"
    skeleton={<LoadingSkeleton label="Loading parcels in transit" />}
  >
    {(parcels) => (
      <RecordList
        of={parcels}
        rowKey="leg_id"
        empty={{ icon: 'package', title: 'No parcel is on its way to a PUDO.' }}
      >
        {(parcel) => (
          <ListEntry>
            <RecordLine
              title={`${parcelName(parcel)} → ${orDash(parcel.station_name)}`}
              mark={parcel.overdue && <Badge tone="alert">Overdue</Badge>}
              lines={[transitLine(parcel)]}
            />
          </ListEntry>
        )}
      </RecordList>
    )}
  </DeskRead>
);
