import { StyleSheet, View } from 'react-native';
import { accentColor } from '../components/accent';
import { Badge } from '../components/Badge';
import { focusRing, type Interaction } from '../components/interaction';
import { type Link, linkProps } from '../components/link';
import { Pressable } from '../components/Pressable';
import { SearchField } from '../components/SearchField';
import { ThemedText } from '../components/Text';
import { formatDateTime } from '../format/format';
import { Stack } from '../layout/Arrange';
import { useTheme } from '../theme/ThemeProvider';
import { ASSISTANT_NAME } from './assistantName';
import { inSentenceCase } from './human/chatKinds';
import { withUnread } from './list/ConversationRow';

/** One conversation with the assistant. */
export interface ChatHistoryThread {
  id: string;
  label?: string;
  /** What the conversation is about, as "ORDER"; nothing for the general one. */
  contextKind?: string | null;
  preview?: string | null;
  lastMessageAt?: string | null;
  unreadCount?: number;
}

export interface ChatHistoryProps {
  threads: readonly ChatHistoryThread[];
  query: string;
  onQueryChange: (text: string) => void;
  onSelect: (thread: ChatHistoryThread) => void;
  /** Where a thread has an address of its own. */
  addressOf?: (thread: ChatHistoryThread) => string | undefined;
  loading?: boolean;
  /** Shown while there are no threads; an empty text shows nothing. */
  emptyText?: string;
  searchPlaceholder?: string;
  testID?: string;
}

export function ChatHistory({
  threads,
  query,
  onQueryChange,
  onSelect,
  addressOf,
  loading = false,
  emptyText = query ? 'No conversations match.' : 'No conversations yet.',
  searchPlaceholder = 'Search messages or an order number',
  testID = 'chat-history',
}: ChatHistoryProps) {
  return (
    <Stack gap={3} testID={testID}>
      <SearchField
        id="chat-history-search"
        testID="chat-history-search"
        label="Search chats"
        placeholder={searchPlaceholder}
        value={query}
        onChangeText={onQueryChange}
      />
      {loading && <ThemedText tone="muted">Loading…</ThemedText>}
      {!loading && threads.length === 0 && emptyText !== '' && (
        <ThemedText tone="muted" testID="chat-history-empty">
          {emptyText}
        </ThemedText>
      )}
      <View>
        {threads.map((thread) => (
          <ThreadRow
            key={thread.id}
            thread={thread}
            href={addressOf?.(thread)}
            onPress={() => onSelect(thread)}
          />
        ))}
      </View>
    </Stack>
  );
}

function ThreadRow({ thread, href, onPress }: Link & { thread: ChatHistoryThread }) {
  const theme = useTheme();
  const {
    id,
    label = 'Conversation',
    contextKind,
    preview,
    lastMessageAt,
    unreadCount = 0,
  } = thread;
  const unread = unreadCount > 0;
  const title = contextKind ? label : `${ASSISTANT_NAME} · ${label}`;
  return (
    <Pressable
      {...linkProps({ href, onPress })}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      accessibilityLabel={withUnread(title, unreadCount)}
      testID={`chat-thread-${id}`}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        { borderColor: theme.border },
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      <View style={styles.line}>
        <View style={styles.title}>
          <ThemedText
            // On a phone one line wouldn't tell an order from the next.
            numberOfLines={2}
            style={[styles.shrink, unread ? styles.bold : styles.medium]}
          >
            {title}
          </ThemedText>
          {contextKind && (
            <Badge testID={`chat-thread-kind-${id}`}>{inSentenceCase(contextKind)}</Badge>
          )}
        </View>
        <ThemedText variant="caption" tone="muted">
          {formatDateTime(lastMessageAt)}
        </ThemedText>
      </View>
      <View style={styles.line}>
        <ThemedText
          variant="bodySmall"
          tone={unread ? 'default' : 'muted'}
          numberOfLines={1}
          style={styles.fill}
        >
          {preview}
        </ThemedText>
        {unread && (
          <Badge tone="healthy" testID={`chat-thread-unread-${id}`}>
            {unreadCount}
          </Badge>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: 4,
    paddingVertical: 12,
    paddingHorizontal: 8,
    borderBottomWidth: StyleSheet.hairlineWidth || 1,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 8 },
  shrink: { flexShrink: 1 },
  fill: { flex: 1, minWidth: 0 },
  medium: { fontWeight: '500' },
  bold: { fontWeight: '700' },
});
