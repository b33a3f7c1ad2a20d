import { type ReactNode, useState } from 'react';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { ThemedText } from '../../../components/Text';
import { mayTakeFocus } from '../../../platform/hasMouse';
import { ChatComposer } from '../../composer/ChatComposer';
import { PhotoAttachButton } from '../../photos/PhotoAttachButton';
import { PhotoDraftStrip } from '../../photos/PhotoDraftStrip';
import type { PhotoDraft } from '../../photos/usePhotoDraft';
import type { ChatApi, ChatThreadData } from '../chatApi';
import { ReplyTemplatePicker } from '../replies/ReplyTemplatePicker';
import { hasReplyGaps, LONGEST_MESSAGE } from '../replies/replyRules';
import { isInputLocked, type OutboxState, stateOfPending } from './outboxState';
import { PhotoSourceChooser } from './PhotoSourceChooser';
import type { ThreadOutbox } from './ThreadOutbox';

interface Props {
  api: ChatApi;
  /** A thread in which the person may write. */
  thread: ChatThreadData;
  outbox: ThreadOutbox;
  state: OutboxState;
  photos: PhotoDraft;
  online: boolean;
  simple: boolean;
  autoFocus: boolean;
}

/** Where the next message is written, with all that is to be said about it. */
export function ThreadComposer({
  api,
  thread,
  outbox,
  state,
  photos,
  online,
  simple,
  autoFocus,
}: Props) {
  const [choosing, setChoosing] = useState(false);
  const { draft, pending, ready, sending, sendNotice, draftNotice } = state;
  const saveFailed = state.unsaved !== undefined;
  const locked = isInputLocked(state);
  const gaps = simple && hasReplyGaps(draft);
  const gate = thread.photos;
  const photosLocked = photos.busy || !ready || saveFailed || sending;
  const sendsPhotos = pending.some(
    (message) => message.previews?.length && stateOfPending(message) === 'sending',
  );

  return (
    <>
      {!online && (
        <InlineAlert>
          Offline: save your message and photos now. Open this chat when connected to send them.
        </InlineAlert>
      )}
      {sendNotice && (
        <InlineAlert tone="warning" testID="chat-offline-note">
          {sendNotice}
        </InlineAlert>
      )}
      {saveFailed && (
        <Button block loading={state.inputLocked} onPress={() => outbox.send()}>
          Retry saving message
        </Button>
      )}
      {simple && choosing && gate?.allowed && (
        <PhotoSourceChooser
          disabled={photosLocked}
          onChoose={(source) => {
            setChoosing(false);
            photos.add(source);
          }}
          onCancel={() => setChoosing(false)}
        />
      )}
      {photos.busy && <Note>Preparing photo…</Note>}
      {sendsPhotos && <Note>Sending photos…</Note>}
      <PhotoDraftStrip
        photos={photos.photos}
        onRemove={(index) => {
          if (!saveFailed && !state.inputLocked && !sending) photos.remove(index);
        }}
      />
      {photos.error && <InlineAlert tone="alert">{photos.error}</InlineAlert>}
      {gate && !gate.allowed && gate.locked_reason && <Note>{gate.locked_reason}</Note>}
      {api.replyTemplates && !locked && (
        <ReplyTemplatePicker
          key={`${thread.order_id} ${thread.product_context?.merchant_product_id}`}
          api={api}
          thread={thread}
          simple={simple}
          onPick={(text) => outbox.addReply(text)}
        />
      )}
      {draftNotice && <InlineAlert tone="warning">{draftNotice}</InlineAlert>}
      {gaps && (
        <InlineAlert tone="warning">
          Fill in the missing order number or store name in your message before sending.
        </InlineAlert>
      )}
      <ChatComposer
        label="Message"
        placeholder="Write a message"
        maxLength={LONGEST_MESSAGE}
        autoFocus={autoFocus && mayTakeFocus()}
        value={draft}
        onChangeText={(text) => outbox.write(text)}
        onSend={() => outbox.send()}
        busy={sending || photos.busy}
        lockInput={locked}
        sendBlocked={!ready || gaps}
        canSendEmpty={photos.photos.length > 0}
        comfortable={simple}
        leading={
          <PhotoAttachButton
            gate={gate}
            disabled={photosLocked || photos.full}
            onPress={() => (simple ? setChoosing(!choosing) : photos.add('gallery'))}
          />
        }
      />
      {state.policyBlocked && thread.blocked_notice && (
        <InlineAlert tone="alert">{thread.blocked_notice}</InlineAlert>
      )}
    </>
  );
}

const Note = ({ children }: { children: ReactNode }) => (
  <ThemedText variant="caption" tone="muted" aria-live="polite">
    {children}
  </ThemedText>
);
