import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { ChatIconButton } from '../composer/ChatIconButton';

export interface ConversationHeaderProps {
  title: string;
  subtitle?: string;
  avatar?: ReactNode;
  onBack?: () => void;
  /** What screen readers call the back button. */
  backLabel?: string;
  actions?: ReactNode;
  testID?: string;
}

export function ConversationHeader({
  title,
  subtitle,
  avatar,
  onBack,
  backLabel = 'Back to chats',
  actions,
  testID,
}: ConversationHeaderProps) {
  const theme = useTheme();
  return (
    <View
      testID={testID}
      style={[styles.bar, { backgroundColor: theme.surface, borderColor: theme.border }]}
    >
      {onBack ? (
        <ChatIconButton icon="arrow-left" label={backLabel} onPress={onBack} testID="chat-back" />
      ) : (
        <View style={styles.gap} />
      )}
      {avatar}
      <View style={styles.titles}>
        <ThemedText variant="subheading" accessibilityRole="header" numberOfLines={1}>
          {title}
        </ThemedText>
        {subtitle ? (
          <ThemedText variant="caption" tone="muted" numberOfLines={1}>
            {subtitle}
          </ThemedText>
        ) : null}
      </View>
      {actions}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 60,
    paddingHorizontal: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
  gap: { width: 4 },
  titles: { flex: 1, minWidth: 0 },
});
