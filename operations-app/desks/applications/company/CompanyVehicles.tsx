import { Stack, ThemedText } from '@vemora/ui';
import type { ApplicationData, VehicleFindings } from '../../../api/applications/applications';
import { formEntries } from '../partnerWords';
import { vehicleLine, vehiclesHead } from './companyWords';

interface Props {
  data: ApplicationData;
  /** Null where the service found nothing; absent while it isn't read. */
  found?: VehicleFindings | null;
}

/** The fleet of a delivery company. */
export function CompanyVehicles({ data, found }: Props) {
  const vehicles = formEntries(data.vehicles);
  const findings = found === undefined ? undefined : (found?.vehicles ?? []);
  return (
    <Stack gap={2}>
      <ThemedText variant="subheading">{vehiclesHead(data, vehicles.length)}</ThemedText>
      {vehicles.map((vehicle, index) => (
        <ThemedText key={String(vehicle.key ?? index)}>
          {vehicleLine(vehicle, index + 1, findings)}
        </ThemedText>
      ))}
    </Stack>
  );
}
