import { useIsFocused } from '@react-navigation/native';
import {
  Button,
  Card,
  formatDateTime,
  hasMouse,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useRef } from 'react';
import type { TextInput as Field } from 'react-native';
import { sendWorkerChat } from '../../../api/chats/workerChats';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { messageId } from '../../../desk-kit/write/messageId';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { MessageArea } from '../MessageArea';
import { workerChat } from '../queries';
import { messageFailure } from '../shared/messageFailure';
import { useIsComing } from '../shared/useIsComing';
import { workerLine } from './workerLine';

interface Props {
  threadId: string;
  onBack: () => void;
}

const MESSAGES_HEIGHT = 480;

/** One chat with a worker. What is being written outlives a failed read. */
export function OpenChat({ threadId, onBack }: Props) {
  const focused = useIsFocused();
  const chat = useRead({ ...workerChat(threadId), enabled: focused });
  const form = useForm({ text: '' }, { of: threadId, once: true, draft: 'message', inARow: true });
  const message = useWrite({
    form,
    newKey: messageId,
    send: (_, { key }) => sendWorkerChat(threadId, form.toSend('text', ''), key),
    done: null,
    failed: messageFailure(() => 'The message was not sent.'),
    refresh: [['worker-chat', threadId], 'worker-chats'],
  });
  const { isComing, send: sendMessage } = useIsComing(message, chat.dataUpdatedAt);
  const field = useRef<Field>(null);
  const send = () => {
    // Also whoever pressed the button goes on writing.
    field.current?.focus();
    sendMessage();
  };

  const maySend = form.has('text');
  usePageTitle({ record: chat.data?.with?.name });

  return (
    <Stack gap={3}>
      <Button variant="secondary" onPress={onBack} testID="wc-back">
        All chats
      </Button>
      <DeskRead of={chat} compact errorTitle="Couldn't open the chat">
        {({ with: other, messages }) => (
          <>
            <ThemedText style={{ fontWeight: '700' }}>
              {workerLine(other.name, other.title)}
            </ThemedText>
            <MessageArea
              of={messages}
              idOf={({ messageId: id }) => id}
              isComing={isComing}
              maxHeight={MESSAGES_HEIGHT}
            >
              {({ mine, body, at }) => (
                <Card
                  padding="sm"
                  style={{ maxWidth: '80%', alignSelf: mine ? 'flex-end' : 'flex-start' }}
                >
                  <ThemedText selectable>{body}</ThemedText>
                  <ThemedText variant="caption" tone="muted">
                    {formatDateTime(at)}
                  </ThemedText>
                </Card>
              )}
            </MessageArea>
          </>
        )}
      </DeskRead>
      {!chat.isError && (
        <>
          <SendOnEnter onSend={maySend ? send : undefined}>
            <TextInput
              ref={field}
              label="Message"
              autoFocus={hasMouse()}
              {...form.field('text')}
              testID="wc-text"
            />
          </SendOnEnter>
          <Row wrap gap={2}>
            <Button
              disabled={!maySend}
              loading={isComing && !maySend}
              onPress={send}
              testID="wc-send"
            >
              Send
            </Button>
            <Outcome of={message} />
          </Row>
        </>
      )}
    </Stack>
  );
}
