import { Card, InlineAlert, LoadingSkeleton, Section, TextInput, ThemedText } from '@vemora/ui';
import { setStationRequirement } from '../../api/stations/stations';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useReason } from '../../desk-kit/decide/useReason';
import { clockTime, needed } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { sentTogether } from '../../desk-kit/form/sentTogether';
import { useForm } from '../../desk-kit/form/useForm';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { stationRequirement } from './queries';
import type { TabProps } from './stationTabs';
import { hoursChangeLine, hoursTitle } from './stationWords';

/** The hours that every station must keep. */
export function HoursTab({ canSetHours }: TabProps) {
  const held = useActionsHeld();
  const reason = useReason(5);
  const form = useForm({ closesAt: '' }, { kinds: { closesAt: needed(clockTime) } });
  const save = useWrite({
    form: sentTogether(form, reason),
    restsOn: asSeen(stationRequirement, ({ closes_at }) => ({ closes_at })),
    send: (_, { still }) =>
      setStationRequirement({ closesAt: form.toSend('closesAt'), reason: reason.trimmed }, still),
    done: 'Required hours saved.',
    failed: 'The change was not saved.',
    refresh: ['station-requirement'],
  });
  return (
    <>
      {canSetHours && <ReasonField of={reason} label="Reason for this change" />}
      <DeskRead
        of={useRead(stationRequirement)}
        errorTitle="Couldn't load the required hours"
        skeleton={<LoadingSkeleton shape="detail" label="Loading required hours" />}
      >
        {(requirement) => (
          <Card>
            <Section title={hoursTitle(requirement)}>
              {requirement.note && <InlineAlert tone="alert">{requirement.note}</InlineAlert>}
              {canSetHours && (
                <SendForm of={save} label="Save closing time" variant="secondary" ready={!held}>
                  <TextInput
                    label="Required closing time (HH:MM)"
                    {...form.field('closesAt')}
                    style={{ maxWidth: 260 }}
                  />
                </SendForm>
              )}
              <ThemedText variant="bodySmall" tone="muted">
                Set by the CEO or a Country CEO. A PUDO that cannot keep these hours is suspended or
                removed in Compliance.
              </ThemedText>
              {requirement.history.map((change) => (
                <ThemedText key={change.requirement_id} variant="bodySmall">
                  {hoursChangeLine(change)}
                </ThemedText>
              ))}
            </Section>
          </Card>
        )}
      </DeskRead>
    </>
  );
}
