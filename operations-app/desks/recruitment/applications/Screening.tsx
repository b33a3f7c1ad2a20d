import { Card, InlineAlert, Section, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OVERTAKEN } from '../common/recruitmentWords';
import { useOvertaken } from '../common/useOvertaken';
import { recruitmentApplication } from '../queries';
import { InternalNotice } from './InternalNotice';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** The result of the first look at an application. */
export function Screening({ d, act }: Props) {
  const stored = d.screeningResult ?? '';
  const form = useForm({ result: stored }, { kinds: { result: atLeast(5) } });
  const overtaken = useOvertaken(stored, form.changed);
  const write = act.with({
    form,
    restsOn: asSeen(recruitmentApplication(d.applicationId), ({ screeningResult }) => ({
      screeningResult,
    })),
  });
  const save = () =>
    write.run(() =>
      recruitmentApi.screening(d.applicationId, {
        expectedVersion: d.version,
        result: form.values.result,
      }),
    );
  return (
    <Card>
      <Section title="Screening result">
        <InternalNotice />
        <ThemedText>{stored || 'Not recorded yet.'}</ThemedText>
        {d.can.recordScreening && (
          <SendForm
            of={write}
            label="Save the screening result"
            // The stored text alone is nothing to save.
            ready={form.changed}
            onSend={save}
          >
            <TextInput
              label="Screening result"
              multiline
              editable={!act.busy}
              {...form.field('result')}
            />
            {overtaken && !act.busy && <InlineAlert tone="warning">{OVERTAKEN}</InlineAlert>}
          </SendForm>
        )}
      </Section>
    </Card>
  );
}
