import { Badge, Card, Section } from '@vemora/ui';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { dispatchRiders } from '../queries';
import { riderLine, riderName, riderStatusLabel, ridersByStatus, ridersTitle } from './riderWords';

/** Who is on shift in the worker's cities, the free ones first. */
export function RidersCard() {
  const read = useRead(dispatchRiders);
  return (
    <DeskRead of={read} compact errorTitle="Couldn't load delivery partners">
      {({ riders }) => (
        <Card>
          <Section title={ridersTitle(riders)}>
            <RecordList
              plain
              of={ridersByStatus(riders)}
              rowKey="rider_id"
              empty="No delivery partners on shift in your cities."
            >
              {(rider) => (
                <RecordLine
                  title={`${riderName(rider)} · ${rider.vehicle_type}`}
                  lines={[riderLine(rider, read.dataUpdatedAt)]}
                  actions={
                    <Badge tone={rider.status === 'AVAILABLE' ? 'healthy' : 'neutral'}>
                      {riderStatusLabel(rider.status)}
                    </Badge>
                  }
                >
                  <RecordId of="Partner" id={rider.rider_id} />
                </RecordLine>
              )}
            </RecordList>
          </Section>
        </Card>
      )}
    </DeskRead>
  );
}
