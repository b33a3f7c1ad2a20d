import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { ConfirmDialog } from '../../../components/ConfirmDialog';
import { InlineAlert } from '../../../components/InlineAlert';
import { ThemedText } from '../../../components/Text';
import { useNetworkStatus } from '../../../offline/networkMonitor';
import { EmptyState } from '../../../states/EmptyState';
import { LoadError } from '../../../states/LoadError';
import { LoadingSkeleton } from '../../../states/LoadingSkeleton';
import { ConversationHeader } from '../../list/ConversationHeader';
import { MerchantChatNotice } from '../../MerchantChatNotice';
import type { ChatApi, ChatThreadData, ChatThreadMessage } from '../chatApi';
import { useForeground } from '../foreground';
import { isWaiting, shownPending, unsentOf } from './outboxState';
import { ThreadComposer } from './ThreadComposer';
import { OpenOrderButton, ThreadHeader } from './ThreadHeader';
import { ThreadMessages } from './ThreadMessages';
import { useDeleteChat } from './useDeleteChat';
import { useReadMarks } from './useReadMarks';
import { useThreadOutbox } from './useThreadOutbox';
import { useThreadPaging } from './useThreadPaging';
import { renewPhoto, useThreadRead } from './useThreadRead';

export interface ChatThreadProps {
  api: ChatApi;
  threadId: string;
  /** Keeps this host's reads apart from those of another host of the same thread. */
  queryScope?: string | number;
  /** Also called once the chat has been deleted. */
  onBack: () => void;
  onOpenOrder?: (thread: ChatThreadData) => void;
  /** Called when a message has failed, also after the chat was closed. The chat itself says so too. */
  onNotSent?: (error: unknown) => void;
  hideBack?: boolean;
  /** Whether its field takes the cursor as it comes up. */
  autoFocus?: boolean;
  /** Larger and plainer, for people who are new to this. */
  simple?: boolean;
  renderThreadContext?: (thread: ChatThreadData) => ReactNode;
  /** Says what a message is about, above the first of those about the same. */
  renderMessageContext?: (message: ChatThreadMessage) => ReactNode;
}

/** One conversation between people. */
export const ChatThread = (props: ChatThreadProps) => (
  <OpenThread key={props.threadId} {...props} />
);

function OpenThread({
  api,
  threadId,
  queryScope,
  onBack,
  onOpenOrder,
  onNotSent,
  hideBack = false,
  autoFocus = true,
  simple = false,
  renderThreadContext,
  renderMessageContext,
}: ChatThreadProps) {
  const { online } = useNetworkStatus();
  const active = useForeground() && online;
  const read = useThreadRead({ api, threadId, queryScope, simple, active });
  const { thread, shownReadAt, readAgain } = read;
  const paging = useThreadPaging({ api, threadId, read: thread, readAgain });
  const { outbox, state, valid, photos } = useThreadOutbox({
    api,
    threadId,
    thread,
    simple,
    active,
    shownReadAt,
    readAt: read.readAt,
    refresh: read.afterDelivery,
    onNotSent,
  });
  useReadMarks({
    api,
    threadId,
    thread,
    readAt: shownReadAt,
    active,
    onMarked: read.afterReadMark,
  });
  const { ready, pending, sending, unsaved, storageNotice } = state;
  const deletion = useDeleteChat({
    remove: api.remove && (async () => api.remove?.(threadId)),
    hasUnsent: !ready || unsentOf(pending).length > 0 || unsaved !== undefined || sending,
    onDeleted: onBack,
  });

  const back = hideBack ? undefined : onBack;
  if (!valid) {
    return (
      <EmptyState
        icon="lock"
        title="Session changed"
        description="Reopen this chat from your signed-in account."
      />
    );
  }
  if (read.loading) return <LoadingSkeleton rows={5} label="Loading the conversation" />;
  if (!thread || read.unavailable) {
    return (
      <View style={styles.fill}>
        <ConversationHeader title="Conversation" onBack={back} backLabel="Back to Chat" />
        <EmptyState
          compact
          icon="lock"
          title="Conversation unavailable"
          description={read.failure?.message || 'You no longer have access to this conversation.'}
          action={{ label: 'Try again', onPress: readAgain, loading: read.reading }}
        />
      </View>
    );
  }

  const photoActions = {
    renew:
      api.refreshPhoto &&
      ((photoId: string) =>
        renewPhoto(photoId, {
          api,
          threadId,
          isLive: outbox.isLive,
          generation: paging.generation,
          show: (photo) => {
            paging.showPhoto(photo);
            read.showPhoto(photo);
          },
        })),
    report:
      api.reportPhoto &&
      (async (photoId: string, reason: string) => api.reportPhoto?.(threadId, photoId, reason)),
  };
  const writable = thread.access === 'OPEN';
  const draftIsEmpty = state.draft.trim() === '' && photos.photos.length === 0;
  const mayEdit = simple && draftIsEmpty && !sending && !unsaved && ready && writable;
  const openOrder = onOpenOrder && thread.order_id ? () => onOpenOrder(thread) : undefined;

  return (
    <View style={styles.fill}>
      <ThreadHeader
        thread={thread}
        simple={simple}
        onBack={back}
        onOpenOrder={openOrder}
        onDelete={deletion.ask}
      />
      <MerchantChatNotice text={thread.notice} />
      {renderThreadContext?.(thread)}
      {simple && openOrder && (
        <View style={styles.notice}>
          <OpenOrderButton thread={thread} onPress={openOrder} />
        </View>
      )}
      {deletion.problem && (
        <InlineAlert tone="alert" style={styles.notice}>
          {deletion.problem}
        </InlineAlert>
      )}
      {read.failure && online && (
        <View style={styles.notice}>
          <LoadError
            compact
            title="Could not refresh this chat."
            error={read.failure}
            onRetry={readAgain}
            retrying={read.reading}
          />
        </View>
      )}
      <ThreadMessages
        messages={paging.messages}
        pending={shownPending(pending, shownReadAt)}
        counterpart={thread.counterpart}
        unsentActions={{
          retry: online && ready && writable ? (cid) => outbox.deliver(cid) : undefined,
          edit: mayEdit ? (cid) => outbox.edit(cid) : undefined,
          remove: ready ? (cid) => outbox.discard(cid) : undefined,
        }}
        photoActions={photoActions}
        renderContext={renderMessageContext}
        onLoadOlder={paging.hasOlder ? paging.loadOlder : undefined}
        loadingOlder={paging.loadingOlder}
        olderFailed={paging.olderFailed}
        comfortable={simple}
      />
      <View style={styles.composer}>
        {storageNotice && <InlineAlert tone="warning">{storageNotice}</InlineAlert>}
        {!ready && storageNotice && (
          <Button variant="secondary" onPress={() => outbox.load()}>
            Retry saved messages
          </Button>
        )}
        {pending.some(isWaiting) && (
          <ThemedText variant="caption" tone="muted" aria-live="polite" testID="chat-outbox-note">
            Saved messages will send when this chat is open and connected.
          </ThemedText>
        )}
        {writable ? (
          <ThreadComposer
            api={api}
            thread={thread}
            outbox={outbox}
            state={state}
            photos={photos}
            online={online}
            simple={simple}
            autoFocus={autoFocus}
          />
        ) : (
          <InlineAlert testID="chat-read-only">
            {thread.access_note || 'This chat is read-only. Its messages stay here.'}
          </InlineAlert>
        )}
      </View>
      <ConfirmDialog
        open={deletion.asking}
        title="Delete this chat for you?"
        body="It disappears from your Chat list only. The other person keeps it, and the chat itself never closes."
        confirmLabel="Delete for me"
        confirmVariant="danger"
        busy={deletion.busy}
        onConfirm={deletion.confirm}
        onCancel={deletion.cancel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  notice: { marginHorizontal: 12, marginTop: 8 },
  composer: { gap: 8, padding: 12 },
});
