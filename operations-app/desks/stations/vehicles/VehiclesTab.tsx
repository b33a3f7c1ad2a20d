import { EmptyState, Grid, LoadingSkeleton, Section, TextInput, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import {
  type ClassEligibility,
  setVehicleEligibility,
  type VehicleEligibilityRule,
} from '../../../api/stations/vehicleEligibility';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { vehicleEligibility } from '../queries';
import { changeLine, legLabel } from './eligibilityWords';
import { LegCard } from './LegCard';

const HISTORY_LINES = 50;

type Setting = Pick<VehicleEligibilityRule, 'cityId' | 'legKind' | 'vehicleClass'>;

const settingId = ({ cityId, legKind, vehicleClass }: Setting) =>
  [cityId, legKind, vehicleClass].join(' ');
const settingName = ({ legKind, vehicleClass }: Setting) =>
  `${vehicleLabel(vehicleClass)}, ${legLabel(legKind)}`;

/** Which vehicles may carry which kind of delivery leg, in one city or everywhere. */
export function VehiclesTab() {
  const held = useActionsHeld();
  const { params, change } = usePlace('StationDelivery');
  const { cityId = '' } = params;
  const city = useSearchText(cityId, (id) => change({ cityId: id || undefined }), { least: 1 });
  const reason = useReason(3);
  const read = useRead(vehicleEligibility(cityId));
  const save = useWrite<unknown, Omit<VehicleEligibilityRule, 'reason'>, StillSo>({
    of: (rule) => ({ id: settingId(rule), name: settingName(rule) }),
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
  const { outcome } = save;
  /** How the last change went is said at its vehicle. */
  const toldAt = (legKind: string, { vehicleClass }: ClassEligibility) =>
    outcome?.about === settingId({ cityId: cityId || null, legKind, vehicleClass })
      ? outcome
      : undefined;
  const isToldBelow = currentAnswer(read)?.current.some(({ legKind, classes }) =>
    classes.some((one) => toldAt(legKind, one)),
  );
  return (
    <>
      <ReasonField of={reason} label="Reason for this change" />
      {!isToldBelow && <OutcomeInSight of={save} />}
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
                  toldAt={(one) => toldAt(leg.legKind, one)}
                  onSave={(rule, form) =>
                    save
                      .with({ form: sentTogether(form, reason) })
                      .run({ cityId: cityId || null, legKind: leg.legKind, ...rule })
                  }
                />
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
