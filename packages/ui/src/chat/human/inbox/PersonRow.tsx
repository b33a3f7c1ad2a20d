import { Badge } from '../../../components/Badge';
import { Avatar } from '../../list/Avatar';
import { ConversationRow, withUnread } from '../../list/ConversationRow';
import { formatChatTime } from '../../messages/chatTime';
import type { ChatInboxEntry } from '../chatApi';
import { CHAT_KIND_AVATAR, chatKindLabel, shortOrderNumber } from '../chatKinds';

interface Props {
  entry: ChatInboxEntry;
  simple: boolean;
  selected: boolean;
  onPress: () => void;
}

/** A conversation with somebody in the inbox. */
export function PersonRow({ entry, simple, selected, onPress }: Props) {
  const { id, kind, thread_kind, title, unread_count, order_id, case_status } = entry;
  const label = `Open conversation with ${title}, ${chatKindLabel(kind, undefined, simple)}`;
  return (
    <ConversationRow
      title={title}
      preview={entry.preview}
      time={formatChatTime(entry.last_activity_at)}
      unreadCount={unread_count}
      selected={selected}
      onPress={onPress}
      accessibilityLabel={withUnread(label, unread_count)}
      testID={`chat-row-${id}`}
      unreadTestID={`chat-unread-${id}`}
      avatar={
        <Avatar
          name={title}
          kind={CHAT_KIND_AVATAR[kind]}
          imageUrl={entry.avatar_url}
          size={simple ? 56 : 44}
        />
      }
      tags={
        <>
          <Badge>{chatKindLabel(kind, thread_kind, simple)}</Badge>
          {order_id && <Badge icon="package">{`Order ${shortOrderNumber(order_id)}`}</Badge>}
          {case_status && <Badge tone="info">{`Case ${case_status.toLowerCase()}`}</Badge>}
          {entry.access === 'READ_ONLY' && <Badge icon="lock">Read-only</Badge>}
        </>
      }
    />
  );
}
