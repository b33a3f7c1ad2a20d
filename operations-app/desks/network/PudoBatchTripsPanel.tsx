import { Button, Card, Grid, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type BatchPoolLeg,
  type BatchTrip,
  cancelBatchTrip,
  createBatchTrip,
} from '../../api/network/pudoRuns';
import type { StillSo } from '../../api/request';
import { SendForm } from '../../desk-kit/form/SendForm';
import { ToggleButtons } from '../../desk-kit/form/ToggleButtons';
import { useForm } from '../../desk-kit/form/useForm';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { firstEight, joined, lastEight } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../desk-kit/write/operationalViews';
import { useWrite } from '../../desk-kit/write/useWrite';
import { useTypedCity } from '../pricing/shared/useTypedCity';
import { batchPool, batchTrips } from './queries';

const ABOUT =
  'Pick pending PUDO parcels in one city; one tricycle collects from every merchant and drops at each PUDO station. Each order keeps its own parcel, PUDO station and fee.';

const legWords = ({ orderId, stationName, referenceCode }: BatchPoolLeg) =>
  joined(`Order ${lastEight(orderId)} → ${stationName}`, referenceCode);

const runWords = ({ batchTripId, status, stops }: BatchTrip) =>
  joined(`Run ${firstEight(batchTripId)}`, status, `${stops.length} stops`);

/** Parcels of several merchants that one tricycle brings to their PUDO stations. */
export function PudoBatchTripsPanel() {
  const { cityId, typedCity, field } = useTypedCity();
  const pool = useRead(batchPool(typedCity));
  const runs = useRead(batchTrips(typedCity));
  const form = useForm({ legIds: [] as string[], riderId: '' }, { once: true, stays: ['riderId'] });
  // The choice outlives a look at another city, where it means nothing.
  const chosen = form.values.legIds.filter((id) => pool.data?.some(({ legId }) => legId === id));
  const work = useWrite<unknown, BatchTrip | undefined, StillSo>({
    of: (cancelled) =>
      cancelled && { id: cancelled.batchTripId, name: `Run ${firstEight(cancelled.batchTripId)}` },
    done: (_, cancelled) => (cancelled ? 'The run is cancelled.' : 'The run is created.'),
    restsOn: (cancelled) =>
      cancelled
        ? asSeen(batchTrips(typedCity), (trips) =>
            trips.find(({ batchTripId }) => batchTripId === cancelled.batchTripId),
          )
        : null,
    send: (cancelled, { still }) =>
      cancelled
        ? cancelBatchTrip(cancelled.batchTripId, still)
        : createBatchTrip({ cityId, legIds: chosen, riderId: form.toSend('riderId') }),
    refresh: OPERATIONAL_VIEW_KEYS,
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  const create = work.with({ form });
  return (
    <Card>
      <Section title="Tricycle PUDO runs" description={ABOUT}>
        <Grid minColumnWidth={240} maxColumns={3}>
          <TextInput label="City id" {...field} />
        </Grid>
        <SendForm
          of={{ ...create, outcome: work.outcome }}
          label="Create run"
          ready={chosen.length > 0}
          onSend={() => create.run(undefined)}
        >
          <DeskRead
            of={pool}
            compact
            errorTitle="Could not load the parcels of this city."
            empty={{ title: 'No parcel waits for a run in this city.' }}
          >
            {(legs) => (
              <ToggleButtons
                label="Parcels"
                options={legs.map((leg) => ({ value: leg.legId, label: legWords(leg) }))}
                {...form.choice('legIds')}
              />
            )}
          </DeskRead>
          <Grid minColumnWidth={240} maxColumns={3}>
            <TextInput
              label="Tricycle delivery partner id (optional)"
              autoCapitalize="none"
              {...form.field('riderId')}
            />
          </Grid>
        </SendForm>
        <DeskRead of={runs} compact errorTitle="Could not load the runs.">
          {(list) => (
            <Stack gap={2}>
              <RecordList plain of={list} rowKey="batchTripId" empty="No runs yet.">
                {(run) => (
                  <ActionsBeside
                    actions={
                      run.status === 'PLANNED' && (
                        <Button
                          size="sm"
                          variant="secondary"
                          disabled={work.busy}
                          onPress={() => work.run(run)}
                        >
                          Cancel run
                        </Button>
                      )
                    }
                  >
                    <ThemedText>{runWords(run)}</ThemedText>
                  </ActionsBeside>
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
