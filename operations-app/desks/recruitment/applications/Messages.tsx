import { Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { countOf, joined } from '../../../desk-kit/words';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

export const Messages = ({ d, act }: Props) => (
  <Stack gap={4}>
    {d.can.messageCandidate && <Question d={d} act={act} />}
    <Card>
      <Section title="Emails to the candidate">
        <RecordList
          plain
          of={d.emails}
          rowKey="emailId"
          empty="None yet, or you do not have access to the messages."
        >
          {(email) => <Email of={email} />}
        </RecordList>
      </Section>
    </Card>
  </Stack>
);

function Question({ d, act }: Props) {
  const form = useForm(
    { message: '' },
    {
      of: d.applicationId,
      kinds: { message: atLeast(10) },
      once: true,
      draft: 'message',
      inARow: true,
    },
  );
  const { message } = form.values;
  const ask = act.with({ form });
  const send = () =>
    ask.run((key) => recruitmentApi.message(d.applicationId, { message, requestKey: key }));
  return (
    <Card>
      <Section
        title="Ask the candidate for more information"
        description="The candidate receives this text by email with their reference, and is told to answer at the recruitment contact address."
      >
        <SendForm of={ask} label="Send to the candidate" tone="success" onSend={send}>
          <TextInput label="Message to the candidate" multiline {...form.field('message')} />
        </SendForm>
      </Section>
    </Card>
  );
}

const withoutFullStop = (text?: string | null) => text?.replace(/\.$/, '');

type SentEmail = RecruitmentApplication['emails'][number];

function stateOf({ status, sentAt, createdAt }: SentEmail): string {
  if (status === 'SENT') return `sent ${formatDateTime(sentAt ?? createdAt)}`;
  return status === 'FAILED' ? 'NOT DELIVERED' : 'waiting to be sent';
}

const Email = ({ of }: { of: SentEmail }) => (
  <Stack gap={0}>
    <ThemedText>{joined(of.subject, stateOf(of))}</ThemedText>
    {of.status !== 'SENT' && (
      <ThemedText variant="bodySmall" tone="muted">
        {joined(`Tried ${countOf(of.attempts, 'time')}`, withoutFullStop(of.lastError))}. Failed
        emails can be sent again from the Emails tab.
      </ThemedText>
    )}
  </Stack>
);
