import { Stack } from '@vemora/ui';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { Incidents } from './Incidents';
import { StationCase } from './StationCase';

/** What went wrong at the stations, or the station that is open. */
export function ComplianceTab() {
  const { params, change } = usePlace('StationDelivery');
  const { stationId } = params;
  return (
    <ListOrRecord
      opened={stationId}
      list={
        <Stack gap={5}>
          <Incidents />
        </Stack>
      }
    >
      {stationId && (
        <StationCase stationId={stationId} onBack={() => change({ stationId: undefined })} />
      )}
    </ListOrRecord>
  );
}
