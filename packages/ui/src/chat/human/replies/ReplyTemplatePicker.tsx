import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import type { ChatApi, ChatThreadData, ReplyTemplate } from '../chatApi';
import { RepliesToggle } from './RepliesToggle';
import { ReplyButton } from './ReplyButton';
import { groupReplies } from './replyRules';
import { useSavedReplies } from './useSavedReplies';

export interface ReplyTemplatePickerProps {
  api: ChatApi;
  thread: ChatThreadData;
  /** Puts a text into the message box. An answer of false keeps the list open. */
  onPick: (text: string) => unknown;
  simple?: boolean;
}

const QUICK_IN_ROW = 3;

/** Offers ready replies for the message box. */
export function ReplyTemplatePicker({
  api,
  thread,
  onPick,
  simple = false,
}: ReplyTemplatePickerProps) {
  const [open, setOpen] = useState(false);
  const { replies, loading, failed, tryAgain } = useSavedReplies(api, thread, open);
  const quick = (simple && api.quickReplies?.(thread)) || [];
  const groups = groupReplies(replies, quick, simple);

  const buttonFor = (reply: ReplyTemplate) => (
    <ReplyButton
      key={reply.id}
      reply={reply}
      onPress={() => {
        if (onPick(reply.text) !== false) setOpen(false);
      }}
    />
  );
  const hasMore = groups.length > 0 || quick.length > QUICK_IN_ROW;

  return (
    <View style={styles.column}>
      {quick.length > 0 && (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          testID="chat-quick-replies"
          contentContainerStyle={styles.row}
        >
          {quick.slice(0, QUICK_IN_ROW).map(buttonFor)}
        </ScrollView>
      )}
      <RepliesToggle
        open={open}
        closedLabel={simple ? 'More replies' : 'Saved replies'}
        onPress={() => setOpen(!open)}
      />
      {open && (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          testID="chat-templates"
          style={styles.list}
          contentContainerStyle={styles.column}
        >
          {quick.length > QUICK_IN_ROW && (
            <View style={styles.wrapping}>{quick.slice(QUICK_IN_ROW).map(buttonFor)}</View>
          )}
          {loading && (
            <ThemedText variant="caption" tone="muted" aria-live="polite">
              Loading saved replies…
            </ThemedText>
          )}
          {failed && (
            <>
              <ThemedText variant="caption" tone="muted">
                Saved replies could not be loaded.
              </ThemedText>
              <Button variant="secondary" size="sm" onPress={tryAgain}>
                Try again
              </Button>
            </>
          )}
          {groups.map((group) => (
            <View key={group.heading} style={styles.column}>
              <ThemedText variant="label" accessibilityRole="header">
                {group.heading}
              </ThemedText>
              <View style={styles.wrapping}>{group.replies.map(buttonFor)}</View>
            </View>
          ))}
          {!loading && !failed && !hasMore && (
            <ThemedText variant="caption" tone="muted">
              No more replies.
            </ThemedText>
          )}
          <ThemedText variant="caption" tone="muted">
            Check the reply before you press Send. Keep orders and payments in Vemora.
          </ThemedText>
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { gap: 8, padding: 2 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  list: { maxHeight: 200, flexGrow: 0 },
});
