import { Badge, type Link, Row, Stack, ThemedText } from '@vemora/ui';
import type { WorkerChatEntry } from '../../../api/chats/workerChats';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { PressableCard } from './PressableCard';

interface Props {
  of: Read<WorkerChatEntry[]>;
  linkTo: (threadId: string) => Link;
}

export const ChatList = ({ of, linkTo }: Props) => (
  <DeskRead
    of={of}
    compact
    errorTitle="Couldn't load your chats"
    empty={{
      compact: false,
      title: 'No worker chats yet',
      description: 'Search for a worker above to start one.',
    }}
  >
    {(chats) => (
      <Stack gap={2}>
        <RecordList plain of={chats} rowKey="threadId">
          {({ threadId, with: other, unread, lastMessage }) => (
            <PressableCard {...linkTo(threadId)} testID={`wc-chat-${threadId}`}>
              <Row gap={2}>
                <ThemedText style={{ fontWeight: '700', flexShrink: 1, minWidth: 0 }}>
                  {other.name}
                </ThemedText>
                {unread ? <Badge tone="alert">{unread}</Badge> : null}
              </Row>
              {lastMessage && (
                <ThemedText variant="bodySmall" tone="muted" numberOfLines={1}>
                  {`${lastMessage.mine ? 'You: ' : ''}${orDash(lastMessage.body)}`}
                </ThemedText>
              )}
            </PressableCard>
          )}
        </RecordList>
      </Stack>
    )}
  </DeskRead>
);
