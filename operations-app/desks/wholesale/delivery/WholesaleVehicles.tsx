import { Badge, SearchField, Select, Stack, ThemedText } from '@vemora/ui';
import type { WholesaleVehicle } from '../../../api/wholesale/wholesaleDelivery';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { FieldGrid } from '../FieldGrid';
import { wholesaleVehicles } from '../queries';
import { ReviewButton } from '../ReviewButton';
import { useOpenReview } from '../useOpenReview';
import { matchesWholesale } from '../wholesaleAccess';
import { VehicleReview } from './VehicleReview';

const FILTERS = [
  { value: '', label: 'All vehicles' },
  { value: 'true', label: 'Authorised' },
  { value: 'false', label: 'Not authorised' },
];

/** Which vehicles may carry wholesale deliveries. */
export function WholesaleVehicles({ mayDecide }: { mayDecide: boolean }) {
  const { params, filter, search } = useQueue(usePlace('Wholesale'), { least: 1 });
  const authorised = knownChoice(FILTERS, params.status) ?? '';
  const list = useRead(wholesaleVehicles(authorised));
  const review = useOpenReview(list, 'ops-b2b-vehicles');
  return (
    <Stack gap={3}>
      <Note>
        Only authorised vehicles may carry wholesale deliveries. Weight and volume limits still
        apply.
      </Note>
      <FieldGrid>
        <Select
          label="Show"
          options={FILTERS}
          value={authorised}
          onValueChange={(next) => {
            review.close();
            filter({ status: next || undefined });
          }}
        />
        <SearchField
          label="Find vehicle on this list"
          value={search.text}
          onChangeText={(text) => {
            review.close();
            search.change(text);
          }}
          onSubmit={search.submit}
        />
      </FieldGrid>
      <DeskRead of={list} loading="Loading vehicles…">
        {(vehicles) => (
          <Stack gap={3}>
            <ThemedText variant="bodySmall" tone="muted">
              Search covers the vehicles returned by the current registry (up to 500).
            </ThemedText>
            <RecordList
              of={vehicles.filter((one) =>
                matchesWholesale(
                  search.text,
                  one.registration,
                  one.make_model,
                  one.rider?.name,
                  one.company,
                  one.type,
                ),
              )}
              rowKey="vehicle_id"
              empty="No vehicles here."
              nameOf={(vehicle) => vehicle.registration || vehicle.vehicle_id}
            >
              {(vehicle) => (
                <ListEntry>
                  <RecordLine
                    {...vehicleWords(vehicle)}
                    mark={
                      vehicle.b2b_authorized ? (
                        <Badge tone="success">Authorised for wholesale</Badge>
                      ) : (
                        <Badge>Not authorised for wholesale</Badge>
                      )
                    }
                    actions={
                      mayDecide && (
                        <ReviewButton of={review} id={vehicle.vehicle_id} what="authorisation" />
                      )
                    }
                  />
                  {mayDecide && vehicle.vehicle_id === review.openId ? (
                    <VehicleReview vehicle={vehicle} filter={authorised} of={review} />
                  ) : (
                    <Outcome of={review.decision} about={vehicle.vehicle_id} />
                  )}
                </ListEntry>
              )}
            </RecordList>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}

const vehicleWords = (vehicle: WholesaleVehicle) => ({
  title: joined(
    vehicle.registration || vehicle.vehicle_id,
    lowerCode(vehicle.type),
    vehicle.make_model,
  ),
  lines: [
    `${vehicle.rider?.name || vehicle.company || 'No delivery partner'} · ${vehicle.max_weight_kg ?? '?'} kg / ${vehicle.max_volume_l ?? '?'} L`,
  ],
});
