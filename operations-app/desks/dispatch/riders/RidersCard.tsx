import { useQuery } from '@tanstack/react-query';
import { Badge, Card, Section, ThemedText } from '@vemora/ui';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { dispatchRiders } from '../queries';
import { riderLine, riderName, riderStatusLabel, ridersByStatus, ridersTitle } from './riderWords';

/** Who is on shift in the worker's cities, the free ones first. */
export function RidersCard() {
  const read = useQuery(dispatchRiders);
  return (
    <DeskRead
      of={read}
      afterFailure="goes, also offline"
      compact
      errorTitle="Couldn't load delivery partners"
    >
      {({ riders }) => (
        <Card>
          <Section title={ridersTitle(riders)}>
            {riders.length === 0 && (
              <ThemedText tone="muted">No delivery partners on shift in your cities.</ThemedText>
            )}
            {ridersByStatus(riders).map((rider) => (
              <RecordLine
                key={rider.rider_id}
                title={`${riderName(rider)} · ${rider.vehicle_type}`}
                lines={[riderLine(rider, read.dataUpdatedAt)]}
                actions={
                  <Badge tone={rider.status === 'AVAILABLE' ? 'healthy' : 'neutral'}>
                    {riderStatusLabel(rider.status)}
                  </Badge>
                }
              />
            ))}
          </Section>
        </Card>
      )}
    </DeskRead>
  );
}
