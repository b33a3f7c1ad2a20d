import { Badge, Card, Grid, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { vehicleCapacity } from '../queries';
import { CapacityForm } from '../vehicleCapacity/CapacityForm';
import { limitWords, versionWords } from '../vehicleCapacity/capacityWords';
import { FittingVehicles } from '../vehicleCapacity/FittingVehicles';
import { useTypedCity } from './useTypedCity';

const ABOUT =
  'The most a vehicle class may carry in this city: actual weight AND volume, both checked on the whole load. The motorcycle starts at 100 kg and 120 L. Capacity decides which vehicles may carry an order; it never changes a price. A change by anyone but the City Manager waits for approval.';

const VERSIONS_LISTED = 30;

/** How much each vehicle class may carry in one city. */
export function VehicleCapacityPanel() {
  const { cityId, typedId, field } = useTypedCity();
  const capacity = useRead(vehicleCapacity(cityId));
  return (
    <Stack>
      <Card>
        <Section title="Vehicle capacity" description={ABOUT}>
          <Grid minColumnWidth={240} maxColumns={3}>
            <TextInput label="City id" {...field} />
          </Grid>
        </Section>
      </Card>
      <DeskRead of={capacity} compact errorTitle="Could not load the limits of this city.">
        {({ current, history }) => (
          <Card>
            <Stack gap={2}>
              <RecordList
                plain
                of={current}
                rowKey="vehicleClass"
                empty="No limits hold in this city."
              >
                {(limit) => (
                  <Row gap={2} align="flex-start">
                    <Badge tone={limit.active ? 'healthy' : 'neutral'}>
                      {limit.active ? 'Active' : 'Off'}
                    </Badge>
                    <ThemedText style={{ flexShrink: 1, minWidth: 0 }}>
                      {limitWords(limit)}
                    </ThemedText>
                  </Row>
                )}
              </RecordList>
              {history.slice(0, VERSIONS_LISTED).map((entry) => (
                <ThemedText
                  key={`${entry.vehicleClass} ${entry.version}`}
                  variant="bodySmall"
                  tone="muted"
                >
                  {versionWords(entry)}
                </ThemedText>
              ))}
            </Stack>
          </Card>
        )}
      </DeskRead>
      <CapacityForm cityId={typedId} />
      <FittingVehicles cityId={cityId} />
    </Stack>
  );
}
