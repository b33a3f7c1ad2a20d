import type { ReactNode } from 'react';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { ThemedText } from '../../../components/Text';
import { Stack } from '../../../layout/Arrange';
import { EmptyState } from '../../../states/EmptyState';
import { MessageList } from '../../messages/MessageList';
import type { ChatListMessage } from '../../messages/messageRows';
import type { ChatThreadMessage } from '../chatApi';
import { type PendingMessage, stateOfPending } from './outboxState';
import { type PhotoActions, SentMessage } from './SentMessage';
import { opensContextGroup } from './threadLabels';
import { UnsentMessage } from './UnsentMessage';

/** What can be done with unsent messages now; an absent action isn't offered. */
export interface UnsentActions {
  retry?: (cid: string) => void;
  edit?: (cid: string) => void;
  remove?: (cid: string) => void;
}

interface Props {
  /** Oldest first. */
  messages: readonly ChatThreadMessage[];
  pending: readonly PendingMessage[];
  /** The other party's name. */
  counterpart: string;
  unsentActions: UnsentActions;
  photoActions: PhotoActions;
  renderContext?: (message: ChatThreadMessage) => ReactNode;
  /** Absent when there are no older messages. */
  onLoadOlder?: () => void;
  loadingOlder: boolean;
  olderFailed: boolean;
  comfortable: boolean;
}

const WHAT_CHATS_ARE_FOR =
  'Messages are for talking only. Pickup, handover, collection and delivery are confirmed only in their own steps.';

export function ThreadMessages({
  messages,
  pending,
  counterpart,
  unsentActions,
  photoActions,
  renderContext,
  onLoadOlder,
  loadingOlder,
  olderFailed,
  comfortable,
}: Props) {
  const sent = messages.map((message, index): ChatListMessage => {
    const { message_id, mine, body, photos, created_at, status } = message;
    const context = opensContextGroup(message, messages[index - 1]) && renderContext?.(message);
    const hasPhotos = Boolean(photos?.length);
    return {
      id: message_id,
      author: mine ? 'me' : 'them',
      senderLabel: counterpart,
      text: body || (hasPhotos ? 'Photo' : ''),
      createdAt: created_at,
      state: mine ? (status === 'READ' ? 'read' : 'sent') : undefined,
      body:
        hasPhotos || context ? (
          <SentMessage
            message={message}
            context={context}
            photoActions={photoActions}
            comfortable={comfortable}
          />
        ) : (
          body
        ),
    };
  });
  const unsent = pending.map((message) => unsentItem(message, unsentActions, comfortable));

  return (
    <MessageList
      messages={[...sent, ...unsent]}
      comfortable={comfortable}
      intro={
        <Stack gap={2}>
          {onLoadOlder && (
            <Button
              variant="secondary"
              size="sm"
              loading={loadingOlder}
              onPress={onLoadOlder}
              style={{ alignSelf: 'center' }}
              testID="chat-load-older"
            >
              Load earlier messages
            </Button>
          )}
          {olderFailed && (
            <ThemedText variant="caption" tone="muted" style={{ textAlign: 'center' }}>
              Earlier messages could not load. Try again.
            </ThemedText>
          )}
          <InlineAlert>{WHAT_CHATS_ARE_FOR}</InlineAlert>
        </Stack>
      }
      empty={
        <EmptyState
          compact
          icon="message"
          title="No messages yet"
          description="Say hello. Messages are for talking only; pickup, handover, collection and delivery are confirmed in their own steps."
        />
      }
    />
  );
}

function unsentItem(
  message: PendingMessage,
  actions: UnsentActions,
  comfortable: boolean,
): ChatListMessage {
  const { cid, body, createdAt, failed, permanent, previews, reason, editableRejected } = message;
  const { retry, edit, remove } = actions;
  const mayEdit = failed && editableRejected && body !== '' && !previews?.length;
  const mayRemove = failed && permanent;
  return {
    id: cid,
    testID: `chat-pending-${cid}`,
    author: 'me',
    text: body || 'Photo',
    createdAt,
    state: stateOfPending(message),
    onRetry: retry && failed && !permanent ? () => retry(cid) : undefined,
    onEdit: edit && mayEdit ? () => edit(cid) : undefined,
    body:
      previews?.length || reason || mayRemove ? (
        <UnsentMessage
          message={message}
          comfortable={comfortable}
          onRemove={remove && mayRemove ? () => remove(cid) : undefined}
        />
      ) : (
        body
      ),
  };
}
