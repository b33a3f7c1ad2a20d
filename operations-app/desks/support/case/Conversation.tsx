import { Card, formatDateTime, Section, Stack, ThemedText, useTheme } from '@vemora/ui';
import type { SupportCaseMessage, SupportCaseRecord } from '../../../api/support/support';
import { Lines } from '../../../desk-kit/layout/Lines';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { codeLabels, sentenceCode } from '../../../desk-kit/words';

const AUTHOR_LABEL = {
  CUSTOMER: 'Customer',
  AI: 'Assistant',
  AGENT: 'Support',
  SYSTEM: 'Vemora',
};
const authorLabel = codeLabels(AUTHOR_LABEL, sentenceCode);

/** What the customer needs, and what was said about it. */
export const Conversation = ({ of: record }: { of: SupportCaseRecord }) => (
  <Card>
    <Stack>
      <Section title={record.reason}>
        {record.ai_summary && <ThemedText>{`Assistant summary: ${record.ai_summary}`}</ThemedText>}
      </Section>
      <Section title="Case conversation">
        <RecordList plain of={record.messages} rowKey="message_id" empty="No messages yet.">
          {(message) => <Message of={message} />}
        </RecordList>
      </Section>
      {record.original_conversation.length > 0 && (
        <OriginalChat of={record.original_conversation} />
      )}
    </Stack>
  </Card>
);

function Message({ of: { author, internal, body, created_at } }: { of: SupportCaseMessage }) {
  const { neutralBg } = useTheme();
  return (
    <Stack gap={0} style={internal && { padding: 8, borderRadius: 8, backgroundColor: neutralBg }}>
      <ThemedText variant="caption" tone="muted">
        {`${internal ? 'Internal note' : authorLabel(author)} · ${formatDateTime(created_at)}`}
      </ThemedText>
      <ThemedText selectable>{body}</ThemedText>
    </Stack>
  );
}

const OriginalChat = ({ of: entries }: { of: SupportCaseRecord['original_conversation'] }) => (
  <Unfold words={{ show: 'Show original chat', hide: 'Hide original chat' }}>
    <Section title="Original support chat">
      <Lines
        variant="bodySmall"
        selectable
        of={entries.map(
          ({ from, text }) => `${from === 'customer' ? 'Customer' : 'Vemora'}: ${text}`,
        )}
      />
    </Section>
  </Unfold>
);
