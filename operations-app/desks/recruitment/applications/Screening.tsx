import { Card, InlineAlert, Section, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { OVERTAKEN } from '../common/recruitmentWords';
import { useOvertaken } from '../common/useOvertaken';
import { InternalNotice } from './InternalNotice';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** The result of the first look at an application. */
export function Screening({ d, act }: Props) {
  const stored = d.screeningResult ?? '';
  const form = useForm({ result: stored });
  // The stored text alone is nothing to save.
  const { result: typed = '' } = form.touched;
  const overtaken = useOvertaken(stored, typed !== '');
  const save = async () => {
    const saved = await act.run(() =>
      recruitmentApi.screening(d.applicationId, { expectedVersion: d.version, result: typed }),
    );
    if (saved) form.reset();
  };
  return (
    <Card>
      <Section title="Screening result">
        <InternalNotice />
        <ThemedText>{stored || 'Not recorded yet.'}</ThemedText>
        {d.can.recordScreening && (
          <SendForm
            of={{ busy: act.busy }}
            label="Save the screening result"
            ready={isLongEnough(typed, 5)}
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
