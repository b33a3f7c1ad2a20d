import { useQuery } from '@tanstack/react-query';
import { Badge, ListGroup, LoadingSkeleton } from '@vemora/ui';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { parcelsInTransit } from './queries';
import { parcelName, transitLine } from './stationWords';

/** The parcels that travel to a station. */
export const TransitTab = () => (
  <DeskRead
    of={useQuery(parcelsInTransit)}
    afterFailure="goes"
    errorTitle="Couldn't load parcels in transit"
    empty={{ icon: 'package', title: 'No parcel is on its way to a PUDO.' }}
    skeleton={<LoadingSkeleton label="Loading parcels in transit" />}
  >
    {(parcels) => (
      <ListGroup>
        {parcels.map((parcel) => (
          <ListEntry key={parcel.leg_id}>
            <RecordLine
              title={`${parcelName(parcel)} → ${parcel.station_name}`}
              mark={parcel.overdue && <Badge tone="alert">Overdue</Badge>}
              lines={[transitLine(parcel)]}
            />
          </ListEntry>
        ))}
      </ListGroup>
    )}
  </DeskRead>
);
