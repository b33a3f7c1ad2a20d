import { useIsFocused } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import {
  BackLink,
  ChatComposer,
  InlineAlert,
  PhotoAttachButton,
  PhotoDraftStrip,
  Stack,
  TOKENS,
  usePhotoDraft,
} from '@vemora/ui';
import { useEffect, useState } from 'react';
import { markPartnerChatRead, sendPartnerChat } from '../../../api/chats/partnerChats';
import { Note } from '../../../desk-kit/layout/Note';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { clientMessageId, leftAfterSending } from '../../../desk-kit/write/messageDraft';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { useLeftTyping } from '../../../desk-kit/write/useLeftTyping';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { partnerChat } from '../queries';
import { unlessArrived } from '../shared/messageFailure';
import { Messages } from './Messages';

interface Props {
  threadId: string;
  onBack: () => void;
}

/** One chat with a partner. What is being written outlives a failed read. */
export function OpenChat({ threadId, onBack }: Props) {
  const focused = useIsFocused();
  const chat = useRead({ ...partnerChat(threadId), enabled: focused });
  usePageTitle({ record: chat.data?.counterpart });
  useReadMark(threadId, focused ? chat.data?.messages.at(-1)?.message_id : undefined);

  const [text, setText] = useState('');
  const draft = usePhotoDraft();
  const { photos } = draft;
  const typed = text || photos.length > 0 ? { text, photos } : undefined;
  const forget = useLeftTyping({
    form: ['reply'],
    of: threadId,
    typed,
    begun: typed,
    restore: (left) => {
      setText(left.text);
      draft.restore(left.photos);
    },
  });
  const messageId = clientMessageId(`partner ${threadId}`, 'ops-');
  const reply = useWrite({
    send: async (body: string) => {
      await sendPartnerChat(
        threadId,
        body,
        messageId.idFor(body, ...photos),
        photos.map(({ base64 }) => ({ dataBase64: base64 })),
      );
      // Here, since the worker may have opened another screen meanwhile.
      messageId.arrived();
      forget();
      setText((now) => leftAfterSending(now, text));
      draft.clear();
    },
    done: null,
    failed: unlessArrived(refusalOr('The message was not sent.')),
    refresh: [['partner-chat', threadId]],
  });
  const send = () => reply.run(text.trim());

  return (
    <Stack gap={3} style={{ width: '100%', maxWidth: TOKENS.width.reading }}>
      {(chat.isError || !chat.data) && <BackLink label="All partner chats" onPress={onBack} />}
      <DeskRead of={chat} compact errorTitle="Couldn't load this chat">
        {(thread) => (
          <>
            <Messages
              of={thread}
              onBack={onBack}
              onRefresh={() => chat.refetch({ throwOnError: true })}
            />
            <Outcome of={reply} />
            {reply.busy && photos.length > 0 && <Note>Sending photos…</Note>}
            <PhotoDraftStrip
              photos={photos}
              onRemove={(index) => !reply.busy && draft.remove(index)}
            />
            {draft.error && <InlineAlert tone="alert">{draft.error}</InlineAlert>}
            <ChatComposer
              value={text}
              onChangeText={setText}
              onSend={send}
              placeholder="Write a reply"
              label="Reply"
              maxLength={2000}
              busy={reply.busy || draft.busy}
              canSendEmpty={photos.length > 0}
              inputTestID="partner-chat-reply"
              sendTestID="partner-chat-send"
              leading={
                <PhotoAttachButton
                  gate={thread.photos}
                  disabled={draft.full || draft.busy || reply.busy}
                  onPress={() => draft.add()}
                />
              }
            />
          </>
        )}
      </DeskRead>
    </Stack>
  );
}

/** @param newest The newest message that is seen now; nothing while the chat is covered. */
function useReadMark(threadId: string, newest: string | undefined): void {
  const queries = useQueryClient();
  useEffect(() => {
    if (!newest) return;
    markPartnerChatRead(threadId).then(
      () => refreshFamilies(queries, ['partner-chats']),
      // The next new message marks the chat again.
      () => {},
    );
  }, [threadId, newest, queries]);
}
