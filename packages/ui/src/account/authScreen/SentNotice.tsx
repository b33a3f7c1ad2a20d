import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spokenText, Text } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { LIVE_WITH_WORDS, useAnnouncement } from '../../platform/announce';
import { useTheme } from '../../theme/ThemeProvider';
import { chromeOnPage, tintBackground, tintForeground } from '../../theme/themes';
import { FONT_SIZE, spacing, TOKENS } from '../../theme/tokens';

interface Props {
  children: ReactNode;
  testID?: string;
}

/** Says that something was sent, also aloud. */
export function SentNotice({ children, testID }: Props) {
  const theme = useTheme();
  useAnnouncement(spokenText(children));
  return (
    <View
      aria-live={LIVE_WITH_WORDS}
      testID={testID}
      style={[styles.notice, { backgroundColor: tintBackground(chromeOnPage(theme), theme) }]}
    >
      <Icon name="check-circle" size={18} color={tintForeground(theme.chrome, theme)} />
      <Text style={[styles.text, { color: theme.text }]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing(2),
    padding: spacing(3),
    borderRadius: TOKENS.radius.md,
  },
  text: { flexShrink: 1, fontSize: FONT_SIZE.body, fontWeight: '600' },
});
