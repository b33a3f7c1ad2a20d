import { EmptyState, Grid, LoadingSkeleton, Section, TextInput, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import { setVehicleEligibility } from '../../../api/stations/vehicleEligibility';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ActionsHeld, useActionsHeld } from '../../../desk-kit/ModuleActions';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { vehicleEligibility } from '../queries';
import { type RuleChange, ruleId } from './ClassSetting';
import { changeLine, legLabel } from './eligibilityWords';
import { LegCard } from './LegCard';

const HISTORY_LINES = 50;

/** Which vehicles may carry which kind of delivery leg, in one city or everywhere. */
export function VehiclesTab() {
  const { params, change } = usePlace('StationDelivery');
  const { cityId = '' } = params;
  const city = useSearchText(cityId, (id) => change({ cityId: id || undefined }), { least: 1 });
  // What is listed may still be of the city before.
  const held = useActionsHeld() || city.text.trim() !== cityId;
  const reason = useReason(3);
  const read = useRead(vehicleEligibility(cityId));
  const save = useWrite<unknown, RuleChange, StillSo>({
    of: (rule) => ({
      id: ruleId(rule),
      name: `${vehicleLabel(rule.vehicleClass)}, ${legLabel(rule.legKind)}`,
    }),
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
  return (
    <>
      <ReasonField of={reason} label="Reason for this change" />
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
          <ActionsHeld value={held}>
            <Grid minColumnWidth={380} gap={3}>
              {current.map((leg) => (
                <LegCard key={leg.legKind} {...{ leg, cityId, mayChange, reason, save }} />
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
          </ActionsHeld>
        )}
      </DeskRead>
    </>
  );
}
