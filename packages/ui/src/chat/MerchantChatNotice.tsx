import { StyleSheet, View } from 'react-native';
import { Text, textStyle } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { statusColors } from '../theme/themes';
import { spacing } from '../theme/tokens';

export interface MerchantChatNoticeProps {
  text?: string | null;
  testID?: string;
}

/** A strip that warns about the whole conversation. */
export function MerchantChatNotice({
  text,
  testID = 'merchant-chat-notice',
}: MerchantChatNoticeProps) {
  const { fg, bg, border } = statusColors(useTheme(), 'warning');
  if (!text) return null;
  return (
    <View
      accessible
      accessibilityRole="alert"
      testID={testID}
      style={[styles.strip, { backgroundColor: bg, borderColor: border }]}
    >
      <Icon name="warning" size={16} color={fg} />
      <Text style={[textStyle('caption'), styles.text, { color: fg }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing(2),
    paddingHorizontal: spacing(4),
    paddingVertical: spacing(2),
    borderBottomWidth: 1,
  },
  text: { flex: 1 },
});
