import { useQueryClient } from '@tanstack/react-query';
import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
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
  const form = useForm(
    { result: stored },
    {
      of: d.applicationId,
      kinds: { result: atLeast(5) },
      // Written while others are compared, and so kept beyond this screen until there is one.
      draft: stored ? undefined : 'screening',
    },
  );
  const queries = useQueryClient();
  const application = recruitmentApplication(d.applicationId);
  const save = act.with({
    form,
    restsOn: asSeen(application, ({ screeningResult }) => ({ screeningResult })),
  });
  const send = () =>
    save.run(() =>
      recruitmentApi.screening(d.applicationId, {
        // As it was read right before: a note of somebody else's says nothing of the result.
        expectedVersion: queries.getQueryData(application.queryKey)?.version ?? d.version,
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
            of={save}
            label="Save the screening result"
            // The stored text alone is nothing to save.
            ready={form.changed}
            tone="success"
            onSend={send}
          >
            <TextInput label="Screening result" multiline {...form.field('result')} />
          </SendForm>
        )}
      </Section>
    </Card>
  );
}
