import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Text, ThemedText, textStyle } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';
import { MessageItem } from './MessageItem';
import { MessageScroller, type MessageScrollerHandle } from './MessageScroller';
import { type ChatListMessage, type ChatRow, messageRows } from './messageRows';
import { AWAY_BEYOND, isNearOldest, type ScrollPlace } from './scrollPlace';

export interface MessageListProps {
  /** Oldest first. */
  messages: readonly ChatListMessage[];
  hasOlder?: boolean;
  loadingOlder?: boolean;
  /** Called when the view comes near the oldest message. */
  onLoadOlder?: () => void;
  /** Shown while there are no messages. */
  empty?: ReactNode;
  /** Stands above the oldest message. */
  intro?: ReactNode;
  /** Stands below the newest message. */
  trailing?: ReactNode;
  /** Larger, for people who are new to this. */
  comfortable?: boolean;
  testID?: string;
}

/** A conversation, which opens at its newest message. */
export function MessageList({
  messages,
  hasOlder = false,
  loadingOlder = false,
  onLoadOlder,
  empty,
  intro,
  trailing,
  comfortable = false,
  testID,
}: MessageListProps) {
  const scroller = useRef<MessageScrollerHandle>(null);
  const [away, setAway] = useState(false);
  const unseen = useUnseenMessages(messages, away);
  const justWritten = justWrittenIn(messages);
  useLayoutEffect(() => {
    if (justWritten) scroller.current?.toNewest(false);
  }, [justWritten]);
  /** The oldest message when older ones were last asked for, while the view stays near it. */
  const askedAt = useRef<string>(undefined);

  const onPlace = (place: ScrollPlace) => {
    const isAway = place.toNewest > AWAY_BEYOND;
    setAway(isAway);
    if (!isAway) unseen.clear();
    const oldest = messages[0]?.id;
    if (!isNearOldest(place)) askedAt.current = undefined;
    else if (hasOlder && !loadingOlder && askedAt.current !== oldest) {
      askedAt.current = oldest;
      onLoadOlder?.();
    }
  };

  if (messages.length === 0) {
    return (
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        testID={testID}
        style={styles.fill}
        contentContainerStyle={styles.noMessages}
      >
        {intro}
        {empty}
        {trailing}
      </ScrollView>
    );
  }
  return (
    <View style={styles.fill}>
      <MessageScroller
        ref={scroller}
        rows={messageRows(messages)}
        renderRow={(row) => <Row row={row} comfortable={comfortable} />}
        oldestEnd={
          <>
            {!hasOlder && intro}
            {loadingOlder && (
              <ThemedText variant="caption" tone="muted" style={styles.centred}>
                Loading earlier messages…
              </ThemedText>
            )}
          </>
        }
        newestEnd={trailing}
        onPlace={onPlace}
        testID={testID}
      />
      {away && (
        <ToNewestButton
          unseen={unseen.count}
          onPress={() => {
            scroller.current?.toNewest(true);
            unseen.clear();
          }}
        />
      )}
    </View>
  );
}

/**
 * The newest message's id while it is one's own and on its way: its writer must see what becomes of it.
 * Once it has arrived it gets another id, and its writer may have scrolled on.
 */
function justWrittenIn(messages: readonly ChatListMessage[]): string | undefined {
  const newest = messages.at(-1);
  return newest?.state === 'sending' || newest?.state === 'queued' ? newest.id : undefined;
}

/**
 * Counts what the other side writes while the reader is away from the newest end. One's own messages
 * don't count: they change their id on the way and would each be told twice.
 */
function useUnseenMessages(messages: readonly ChatListMessage[], away: boolean) {
  const newest = messages.findLast(({ author }) => author !== 'me')?.id;
  const [seen, setSeen] = useState(newest);
  const [count, setCount] = useState(0);
  if (newest !== seen) {
    setSeen(newest);
    if (away) setCount(count + 1);
  }
  return { count, clear: () => setCount(0) };
}

function Row({ row, comfortable }: { row: ChatRow; comfortable: boolean }) {
  if (row.kind === 'message') {
    const { message, tight, showsTime } = row;
    return (
      <MessageItem
        message={message}
        tight={tight}
        showsTime={showsTime}
        comfortable={comfortable}
      />
    );
  }
  return (
    <ThemedText variant="caption" tone="muted" style={styles.day}>
      {row.label}
    </ThemedText>
  );
}

function ToNewestButton({ unseen, onPress }: { unseen: number; onPress: () => void }) {
  const theme = useTheme();
  const count = `${unseen} new ${unseen === 1 ? 'message' : 'messages'}`;
  return (
    <View style={styles.floating}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={
          unseen > 0 ? `${count}. Jump to the newest` : 'Jump to the newest message'
        }
        onPress={onPress}
        style={({ pressed, focused }: Interaction) => [
          styles.toNewest,
          TOKENS.elevation.raised,
          { backgroundColor: theme.elevated, borderColor: theme.border },
          pressed && { backgroundColor: theme.neutralBg },
          focused && focusRing(accentColor(theme)),
        ]}
      >
        <Icon name="chevron-down" size={16} />
        <Text style={[textStyle('label'), { color: theme.text }]}>
          {unseen > 0 ? count : 'Newest'}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  noMessages: { flexGrow: 1, padding: 16, gap: 12 },
  centred: { textAlign: 'center', paddingVertical: 8 },
  day: { textAlign: 'center', paddingTop: 16, paddingBottom: 4 },
  floating: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 12,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  toNewest: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: TOKENS.radius.pill,
    shadowColor: TOKENS.shadowColor,
  },
});
