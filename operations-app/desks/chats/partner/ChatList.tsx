import {
  Avatar,
  Badge,
  ConversationRow,
  formatChatTime,
  type Link,
  LoadingSkeleton,
  SearchField,
  Tabs,
  withUnread,
} from '@vemora/ui';
import type { PartnerChatEntry } from '../../../api/chats/partnerChats';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import type { SearchText } from '../../../desk-kit/read/useSearchText';
import { ALL, matchingChats, typesAmong } from './chatFilter';
import { partnerType } from './partnerTypes';

interface Props {
  of: Read<PartnerChatEntry[]>;
  search: SearchText;
  /** One kind of partners, or "all". */
  type: string;
  onType: (type: string) => void;
  linkTo: (threadId: string) => Link;
}

export function ChatList({ of, search, type, onType, linkTo }: Props) {
  const chats = of.isError ? [] : (of.data ?? []);
  const types = typesAmong(chats);
  // Nobody could leave a filter whose tab has gone.
  const activeType = types.includes(type) ? type : ALL;
  const matching = matchingChats(chats, activeType, search.text);
  return (
    <>
      <SearchField
        label="Search partner chats"
        placeholder="Name or message"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
        testID="partner-chat-search"
      />
      {types.length > 1 && (
        <Tabs
          variant="pill"
          accessibilityLabel="Show chats"
          tabs={[
            { key: ALL, label: 'All' },
            ...types.map((code) => ({ key: code, label: partnerType(code).label })),
          ]}
          active={activeType}
          onChange={onType}
        />
      )}
      <DeskRead
        of={of}
        compact
        errorTitle="Couldn't load partner chats"
        skeleton={<LoadingSkeleton rows={5} label="Loading partner chats" />}
        empty={{
          compact: false,
          icon: 'chats',
          title: 'No one has written to you yet',
          description:
            'A chat appears here when a partner writes to you. You can also start one from Partners.',
        }}
      >
        {() => (
          <RecordList
            of={matching}
            rowKey="id"
            empty={{ icon: 'search', title: 'No chat matches your search', compact: false }}
          >
            {(chat) => <ChatRow chat={chat} linkTo={linkTo} />}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}

/** It takes only what stays the same while somebody types: then it isn't drawn again. */
function ChatRow({ chat, linkTo }: { chat: PartnerChatEntry; linkTo: Props['linkTo'] }) {
  const { id, title, preview, last_activity_at, unread_count: unread, avatar_url } = chat;
  const { label, avatar } = partnerType(chat.partnerType);
  return (
    <ConversationRow
      testID={`partner-chat-${id}`}
      accessibilityLabel={withUnread(`Open chat with ${title}`, unread)}
      title={title}
      preview={preview || 'No messages yet'}
      time={formatChatTime(last_activity_at)}
      unreadCount={unread}
      avatar={<Avatar name={title} kind={avatar} imageUrl={avatar_url} />}
      tags={<Badge>{label}</Badge>}
      {...linkTo(id)}
    />
  );
}
