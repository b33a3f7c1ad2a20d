import { EmptyState, Grid, LoadingSkeleton, Section, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { StillSo } from '../../../api/request';
import {
  setVehicleEligibility,
  type VehicleEligibilityRule,
} from '../../../api/stations/vehicleEligibility';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { vehicleEligibility } from '../queries';
import { changeLine } from './eligibilityWords';
import { LegCard } from './LegCard';

const HISTORY_LINES = 50;

/** Which vehicles may carry which kind of delivery leg, in one city or everywhere. */
export function VehiclesTab() {
  const held = useActionsHeld();
  const { params, change } = usePlace('StationDelivery');
  const { cityId = '' } = params;
  const city = useSearchText(cityId, (id) => change({ cityId: id || undefined }), { least: 1 });
  const reason = useReason(3);
  const read = useRead(vehicleEligibility(cityId));
  const save = useWrite<unknown, Omit<VehicleEligibilityRule, 'reason'>, StillSo>({
    restsOn: asSeen(vehicleEligibility(cityId), ({ current }, { legKind, vehicleClass }) =>
      current
        .find((leg) => leg.legKind === legKind)
        ?.classes.find((one) => one.vehicleClass === vehicleClass),
    ),
    send: (rule, { still }) => setVehicleEligibility({ ...rule, reason: reason.trimmed }, still),
    done: 'Saved.',
    failed: 'The change was not saved.',
    refresh: ['vehicle-eligibility'],
  });
  /** What was changed last: how it went is said there, however far down it stands. */
  const [changed, setChanged] = useState<{ cityId: string; legKind: string }>();
  const wasChanged = (legKind: string) => changed?.cityId === cityId && changed.legKind === legKind;
  const toldBelow = currentAnswer(read)?.current.some(({ legKind }) => wasChanged(legKind));
  return (
    <>
      <ReasonField of={reason} label="Reason for this change" />
      {!toldBelow && <OutcomeInSight of={save} />}
      <TextInput
        label="City id (empty = national defaults)"
        value={city.text}
        onChangeText={city.change}
        onSubmitEditing={city.submit}
        autoCapitalize="none"
        autoCorrect={false}
      />
      <DeskRead
        of={read}
        errorTitle="Couldn't load vehicle eligibility"
        skeleton={<LoadingSkeleton shape="cards" label="Loading vehicle eligibility" />}
      >
        {({ current, history, mayChange }) => (
          <>
            <Grid minColumnWidth={380} gap={3}>
              {current.map((leg) => (
                <LegCard
                  key={leg.legKind}
                  leg={leg}
                  cityId={cityId}
                  mayChange={mayChange}
                  disabled={held || save.busy || !reason.enough}
                  onSave={(rule, form) => {
                    const { legKind } = leg;
                    setChanged({ cityId, legKind });
                    save.with({ form }).run({ cityId: cityId || null, legKind, ...rule });
                  }}
                >
                  {wasChanged(leg.legKind) && <OutcomeInSight of={save} />}
                </LegCard>
              ))}
            </Grid>
            <Section title="History">
              {history.length === 0 && <EmptyState compact icon="list" title="No changes yet." />}
              {history.slice(0, HISTORY_LINES).map((change) => (
                <ThemedText key={change.policy_id} variant="bodySmall">
                  {changeLine(change)}
                </ThemedText>
              ))}
            </Section>
          </>
        )}
      </DeskRead>
    </>
  );
}
