import { useIsFocused } from '@react-navigation/native';
import {
  Button,
  Card,
  formatDateTime,
  hasMouse,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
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
import { useMessageFailure } from '../shared/useMessageFailure';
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
  const form = useForm({ text: '' }, { of: threadId, once: true });
  const failureOf = useMessageFailure(() => 'The message was not sent.');
  const message = useWrite({
    form,
    newKey: messageId,
    send: async (_, { keyFor }) => {
      const body = form.toSend('text', '');
      await sendWorkerChat(threadId, body, await keyFor('worker chat', threadId, body));
    },
    done: null,
    failed: (error) => failureOf(error, form.values.text),
    refresh: [['worker-chat', threadId], 'worker-chats'],
  });
  const send = () => message.run();

  const maySend = form.has('text') && !message.busy;
  usePageTitle({ record: chat.data?.with.name });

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
            <MessageArea newest={messages.at(-1)?.messageId} maxHeight={MESSAGES_HEIGHT}>
              {messages.map(({ messageId: id, mine, body, at }) => (
                <Card
                  key={id}
                  padding="sm"
                  style={{ maxWidth: '80%', alignSelf: mine ? 'flex-end' : 'flex-start' }}
                >
                  <ThemedText selectable>{body}</ThemedText>
                  <ThemedText variant="caption" tone="muted">
                    {formatDateTime(at)}
                  </ThemedText>
                </Card>
              ))}
            </MessageArea>
          </>
        )}
      </DeskRead>
      {!chat.isError && (
        <>
          <SendOnEnter onSend={maySend ? send : undefined}>
            <TextInput
              label="Message"
              autoFocus={hasMouse()}
              {...form.field('text')}
              testID="wc-text"
            />
          </SendOnEnter>
          <Button disabled={!maySend} onPress={send} testID="wc-send">
            Send
          </Button>
          <Outcome of={message} />
        </>
      )}
    </Stack>
  );
}
