import { useIsFocused } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import {
  BackLink,
  ChatComposer,
  type DraftPhoto,
  hasMouse,
  InlineAlert,
  PhotoAttachButton,
  PhotoDraftStrip,
  Stack,
  TOKENS,
  usePhotoDraft,
} from '@vemora/ui';
import { useEffect } from 'react';
import { markPartnerChatRead, sendPartnerChat } from '../../../api/chats/partnerChats';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { messageId } from '../../../desk-kit/write/messageId';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { partnerChat } from '../queries';
import { messageFailure } from '../shared/messageFailure';
import { useIsComing } from '../shared/useIsComing';
import { Messages } from './Messages';

interface Props {
  threadId: string;
  /** The photos of an unsent reply, which outlive a look at the list. */
  keptPhotos: readonly DraftPhoto[] | undefined;
  onPhotos: (photos: readonly DraftPhoto[]) => void;
  onBack: () => void;
}

/** One chat with a partner. What is being written outlives a failed read. */
export function OpenChat({ threadId, keptPhotos, onPhotos, onBack }: Props) {
  const focused = useIsFocused();
  const chat = useRead({ ...partnerChat(threadId), enabled: focused });
  usePageTitle({ record: chat.data?.counterpart });
  useReadMark(threadId, focused ? chat.data?.messages.at(-1)?.message_id : undefined);

  const form = useForm({ text: '' }, { of: threadId, once: true, draft: 'message', inARow: true });
  const draft = usePhotoDraft(undefined, async (list) => onPhotos(list), keptPhotos);
  const { photos } = draft;
  const { refetch } = chat;
  // Made here, it stays the same while somebody types, and the messages aren't drawn again.
  const refresh = () => refetch({ throwOnError: true });
  const reply = useWrite({
    form,
    newKey: () => `ops-${messageId()}`,
    send: (_, { key }) =>
      sendPartnerChat(
        threadId,
        form.toSend('text', ''),
        key,
        photos.map(({ base64 }) => ({ dataBase64: base64 })),
      ).catch((error) => {
        onPhotos(photos);
        throw error;
      }),
    done: null,
    failed: messageFailure(refusalOr('The message was not sent.')),
    refresh: [['partner-chat', threadId]],
  });
  const { isComing, send: sendReply } = useIsComing(reply, chat.dataUpdatedAt);
  const send = async () => {
    // Who comes back meanwhile must not send them again.
    onPhotos([]);
    if (await sendReply()) draft.clear();
  };
  /** Also where only its photos change, it is another message from here on. */
  const changePhotos = () => form.set({});

  return (
    <Stack gap={3} style={{ width: '100%', maxWidth: TOKENS.width.reading }}>
      {(chat.isError || !chat.data) && <BackLink label="All partner chats" onPress={onBack} />}
      <DeskRead of={chat} compact errorTitle="Couldn't load this chat">
        {(thread) => (
          <>
            <Messages of={thread} isComing={isComing} onBack={onBack} onRefresh={refresh} />
            <Outcome of={reply} />
            {reply.busy && photos.length > 0 && <Note>Sending photos…</Note>}
            <PhotoDraftStrip
              photos={photos}
              onRemove={(index) => {
                if (reply.busy) return;
                changePhotos();
                draft.remove(index);
              }}
            />
            {draft.error && <InlineAlert tone="alert">{draft.error}</InlineAlert>}
            <ChatComposer
              value={form.values.text}
              onChangeText={(text) => form.set({ text })}
              onSend={send}
              placeholder="Write a reply"
              label="Reply"
              maxLength={2000}
              autoFocus={hasMouse()}
              busy={draft.busy || (photos.length ? reply.busy : isComing && !form.has('text'))}
              canSendEmpty={photos.length > 0}
              inputTestID="partner-chat-reply"
              sendTestID="partner-chat-send"
              leading={
                <PhotoAttachButton
                  gate={thread.photos}
                  disabled={draft.full || draft.busy || reply.busy}
                  onPress={() => {
                    changePhotos();
                    draft.add();
                  }}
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
