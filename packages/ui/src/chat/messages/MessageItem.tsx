import { StyleSheet, View } from 'react-native';
import { brandAccent } from '../../components/accent';
import { Button } from '../../components/Button';
import { ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { statusColors, tintBackground } from '../../theme/themes';
import { spacing } from '../../theme/tokens';
import { formatClock } from './chatTime';
import { MESSAGE_STATES, MessageStateMark } from './MessageStateMark';
import { MessageText } from './MessageText';
import type { ChatListMessage, MessageRow, MessageState } from './messageRows';

interface Props extends Omit<MessageRow, 'kind' | 'key'> {
  /** Larger, for people who are new to this. */
  comfortable: boolean;
}

/** States that the person waits on, so that they always show. */
const UNSETTLED: ReadonlySet<MessageState> = new Set(['unanswered', 'failed', 'sending', 'queued']);

function spokenLabel({ author, senderLabel, text, body, createdAt, state }: ChatListMessage) {
  if (typeof body !== 'string') return undefined;
  const who = author === 'me' ? 'You' : senderLabel || 'Them';
  const spoken = `${who}, ${formatClock(createdAt)}: ${text ?? body}`;
  return state ? `${spoken}. ${MESSAGE_STATES[state].label}` : spoken;
}

export function MessageItem({ message, tight, showsTime, comfortable }: Props) {
  const theme = useTheme();
  const { author, senderLabel, body, context, createdAt, state, onRetry, onEdit } = message;

  if (author === 'system') return <SystemMessage message={message} />;

  const mine = author === 'me';
  const side = mine ? styles.right : styles.left;
  const failed = state === 'failed';
  const corner = tight ? 16 : 6;
  const look = mine
    ? {
        backgroundColor: failed
          ? tintBackground(theme.alert, theme, 10)
          : tintBackground(brandAccent(theme), theme, 22),
        borderWidth: failed ? 1 : 0,
        borderColor: statusColors(theme, 'error').border,
        borderBottomRightRadius: corner,
      }
    : {
        backgroundColor: theme.elevated,
        borderWidth: 1,
        borderColor: theme.border,
        borderBottomLeftRadius: corner,
      };
  const label = spokenLabel(message);
  const showsMeta = comfortable || showsTime || (state !== undefined && UNSETTLED.has(state));

  return (
    <View testID={message.testID} style={[styles.item, { paddingTop: tight ? 2 : spacing(3) }]}>
      {context ? (
        <ThemedText variant="caption" tone="muted" style={side}>
          {context}
        </ThemedText>
      ) : null}
      {!mine && !tight && senderLabel ? (
        <ThemedText variant="caption" tone="muted" style={[side, styles.sender]}>
          {senderLabel}
        </ThemedText>
      ) : null}
      <View
        accessible={label !== undefined}
        role={label === undefined ? undefined : 'group'}
        aria-label={label}
        style={[
          styles.bubble,
          comfortable && styles.comfortableBubble,
          side,
          look,
          state === 'sending' && styles.sending,
        ]}
      >
        {typeof body === 'string' ? (
          <MessageText comfortable={comfortable}>{body}</MessageText>
        ) : (
          body
        )}
        {showsMeta && (
          <View style={[styles.meta, side]}>
            <ThemedText variant="caption" tone="muted">
              {formatClock(createdAt)}
            </ThemedText>
            {mine && state && <MessageStateMark state={state} />}
          </View>
        )}
      </View>
      {(failed || state === 'unanswered') && (onRetry || onEdit) && (
        <View style={[styles.actions, side]}>
          {onRetry && (
            <Button
              variant="secondary"
              size={comfortable ? 'md' : 'sm'}
              icon="refresh"
              onPress={onRetry}
              testID="chat-retry"
            >
              Retry
            </Button>
          )}
          {onEdit && (
            <Button
              variant="secondary"
              size={comfortable ? 'md' : 'sm'}
              icon="edit"
              onPress={onEdit}
              testID="chat-edit-message"
            >
              Edit message
            </Button>
          )}
        </View>
      )}
    </View>
  );
}

function SystemMessage({ message: { text, body, testID } }: { message: ChatListMessage }) {
  const theme = useTheme();
  return (
    <View
      accessible
      role="group"
      aria-label={text}
      testID={testID}
      style={[styles.system, { backgroundColor: theme.neutralBg }]}
    >
      {typeof body === 'string' ? (
        <ThemedText variant="bodySmall" tone="muted" style={styles.systemText}>
          {body}
        </ThemedText>
      ) : (
        body
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { gap: 2 },
  left: { alignSelf: 'flex-start' },
  right: { alignSelf: 'flex-end' },
  sender: { fontWeight: '700' },
  bubble: { maxWidth: '82%', gap: 4, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 16 },
  comfortableBubble: { maxWidth: '90%', paddingVertical: 12 },
  sending: { opacity: 0.75 },
  meta: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 4 },
  system: {
    alignSelf: 'center',
    maxWidth: '88%',
    marginTop: spacing(3),
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
  },
  systemText: { textAlign: 'center' },
});
