import { Card, formatDate, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  type DispatchSettings as Answer,
  type DispatchSetting,
  saveDispatchSettings,
} from '../../../api/wholesale/wholesaleDelivery';
import { atLeast, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { FieldGrid } from '../FieldGrid';
import { dispatchSettings } from '../queries';

const LABELS: Record<DispatchSetting, string> = {
  offerWaveSize: 'Riders per offer wave',
  offerWaveMinutes: 'Minutes between waves',
  maxOfferWaves: 'Most waves per attempt',
  maxRiderUnaccepts: 'Un-accepts before a rider is no longer offered the order',
  stackingRadiusM: 'Stacking radius (m)',
  stackingStageMinutes: 'Stacking stage (minutes)',
  favoriteRadiusM: 'Favourite rider radius (m)',
  favoriteStageMinutes: 'Favourite stage (minutes)',
  maxFavoriteAttempts: 'Attempts with a favourite stage',
};
const SETTINGS = Object.keys(LABELS) as DispatchSetting[];

const forEach = <Value,>(value: Value) =>
  Object.fromEntries(SETTINGS.map((name) => [name, value])) as Record<DispatchSetting, Value>;

/** How every delivery is offered to riders. */
export function DispatchSettings({ maySave }: { maySave: boolean }) {
  const read = useRead(dispatchSettings);
  return (
    <DeskRead of={read} errorTitle="Couldn't load dispatch settings">
      {(answer) => (
        <Stack gap={3}>
          <Note>
            These apply to every delivery, B2B and B2C alike (equal priority). Empty fields keep the
            current value. Changes apply within 30 seconds.
          </Note>
          {maySave ? (
            <ChangeSettings of={answer} settled={isSettled(read)} />
          ) : (
            <Card>
              <Stack gap={1}>
                {SETTINGS.map((name) => (
                  <ThemedText key={name}>{`${LABELS[name]}: ${answer.settings[name]}`}</ThemedText>
                ))}
                <Note>Only platform-wide Dispatch workers can change these settings.</Note>
              </Stack>
            </Card>
          )}
          <Stack gap={1}>
            {answer.history.map((change) => (
              <ThemedText
                key={`${change.effectiveFrom} ${change.reason}`}
                variant="bodySmall"
                tone="muted"
              >
                {`${formatDate(change.effectiveFrom)} · waves ${change.offerWaveSize}/${change.offerWaveMinutes} min x${change.maxOfferWaves} · ${change.reason}`}
              </ThemedText>
            ))}
          </Stack>
        </Stack>
      )}
    </DeskRead>
  );
}

interface ChangeProps {
  of: Answer;
  /** They are what stands at the service now. */
  settled: boolean;
}

function ChangeSettings({ of: { settings, defaults, bounds }, settled }: ChangeProps) {
  const form = useForm(
    { ...forEach(''), reason: '' },
    { kinds: { ...forEach(whole), reason: atLeast(5) }, once: true },
  );
  const touched = SETTINGS.filter((name) => form.touched[name] !== undefined);
  const save = useWrite({
    form,
    restsOn: asSeen(dispatchSettings, (answer) => answer.settings),
    send: (_, { still }) =>
      saveDispatchSettings(
        Object.fromEntries(touched.map((name) => [name, form.values[name].trim()])),
        form.values.reason,
        still,
      ),
    done: 'Saved. The settings apply within 30 seconds.',
    refresh: ['ops-dispatch-settings'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={save}
          label="Save dispatch settings"
          ready={settled && touched.some((name) => form.values[name].trim())}
        >
          <FieldGrid>
            {SETTINGS.map((name) => (
              <TextInput
                key={name}
                label={`${LABELS[name]} - now ${settings[name]} (default ${defaults[name]}, ${bounds[name].join('-')})`}
                {...form.field(name)}
              />
            ))}
          </FieldGrid>
          <TextInput label="Reason (recorded)" {...form.field('reason')} />
        </SendForm>
      </Stack>
    </Card>
  );
}
