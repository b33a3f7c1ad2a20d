import { usePlace } from '../../../desk-kit/place/usePlace';
import { Incidents } from './Incidents';
import { StationCase } from './StationCase';

/** What went wrong at the stations, or the station that is open. */
export function ComplianceTab() {
  const { params, change } = usePlace('StationDelivery');
  const { stationId } = params;
  if (!stationId) return <Incidents />;
  return (
    <StationCase
      key={stationId}
      stationId={stationId}
      onBack={() => change({ stationId: undefined })}
    />
  );
}
