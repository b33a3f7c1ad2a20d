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
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { firstEight, joined, lastEight, orDash } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../desk-kit/write/operationalViews';
import { useWrite } from '../../desk-kit/write/useWrite';
import { useTypedCity } from '../pricing/shared/useTypedCity';
import { batchPool, batchTrips } from './queries';

const ABOUT =
  'Pick pending PUDO parcels in one city; one tricycle collects from every merchant and drops at each PUDO station. Each order keeps its own parcel, PUDO station and fee.';

const legWords = ({ orderId, stationName, referenceCode }: BatchPoolLeg) =>
  joined(`Order ${lastEight(orderId)} → ${orDash(stationName)}`, referenceCode);

const runWords = ({ batchTripId, status, stops }: BatchTrip) =>
  joined(`Run ${firstEight(batchTripId)}`, status, `${stops.length} stops`);

// A refusal mostly means that a colleague was faster.
const AFTERWARDS = { refresh: OPERATIONAL_VIEW_KEYS, refreshAlways: true } as const;

/** Parcels of several merchants that one tricycle brings to their PUDO stations. */
export function PudoBatchTripsPanel() {
  const { cityId, typedCity, field } = useTypedCity();
  const pool = useRead(batchPool(typedCity));
  const runs = useRead(batchTrips(typedCity));
  const form = useForm({ legIds: [] as string[], riderId: '' }, { once: true, stays: ['riderId'] });
  // The choice outlives a look at another city, where it means nothing.
  const chosen = form.values.legIds.filter((id) => pool.data?.some(({ legId }) => legId === id));
  const create = useWrite({
    form,
    send: () => createBatchTrip({ cityId, legIds: chosen, riderId: form.toSend('riderId') }),
    done: 'The run is created.',
    ...AFTERWARDS,
  });
  const cancel = useWrite<unknown, BatchTrip, StillSo>({
    of: ({ batchTripId }) => ({ id: batchTripId, name: `Run ${firstEight(batchTripId)}` }),
    restsOn: asSeen(batchTrips(typedCity), (trips, run: BatchTrip) =>
      trips.find(({ batchTripId }) => batchTripId === run.batchTripId),
    ),
    send: ({ batchTripId }, { still }) => cancelBatchTrip(batchTripId, still),
    done: 'The run is cancelled.',
    ...AFTERWARDS,
  });
  return (
    <Card>
      <Section title="Tricycle PUDO runs" description={ABOUT}>
        <Grid minColumnWidth={240} maxColumns={3}>
          <TextInput label="City id" {...field} />
        </Grid>
        <SendForm of={create} label="Create run" ready={chosen.length > 0}>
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
                  <>
                    <ActionsBeside
                      actions={
                        run.status === 'PLANNED' && (
                          <Button
                            size="sm"
                            variant="secondary"
                            disabled={cancel.busy}
                            onPress={() => cancel.run(run)}
                          >
                            Cancel run
                          </Button>
                        )
                      }
                    >
                      <ThemedText>{runWords(run)}</ThemedText>
                    </ActionsBeside>
                    <Outcome of={cancel} about={run.batchTripId} />
                  </>
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
