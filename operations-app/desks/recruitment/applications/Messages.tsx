import { Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { countOf, joined } from '../../../desk-kit/words';
import { useClientMessageId } from '../../../desk-kit/write/messageDraft';
import { newRequestKey } from './newRequestKey';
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
        {d.emails.map((email) => (
          <Email key={email.emailId} of={email} />
        ))}
        {d.emails.length === 0 && (
          <ThemedText tone="muted">None yet, or you do not have access to the messages.</ThemedText>
        )}
      </Section>
    </Card>
  </Stack>
);

function Question({ d, act }: Props) {
  const form = useForm({ message: '' });
  const { message } = form.values;
  const key = useClientMessageId('', newRequestKey);
  const send = async () => {
    const requestKey = key.idFor(message);
    const sent = await act.run(() =>
      recruitmentApi.message(d.applicationId, { message, requestKey }),
    );
    if (!sent) return;
    key.arrived();
    form.reset();
  };
  return (
    <Card>
      <Section
        title="Ask the candidate for more information"
        description="The candidate receives this text by email with their reference, and is told to answer at the recruitment contact address."
      >
        <SendForm
          of={{ busy: act.busy }}
          label="Send to the candidate"
          ready={isLongEnough(message, 10)}
          onSend={send}
        >
          <TextInput
            label="Message to the candidate"
            multiline
            editable={!act.busy}
            {...form.field('message')}
          />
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
