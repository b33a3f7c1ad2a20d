import { StyleSheet, View } from 'react-native';
import { brandAccent } from '../../components/accent';
import { Text, textStyle } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useTheme } from '../../theme/ThemeProvider';
import { statusColors, type Theme, tintForeground } from '../../theme/themes';
import type { MessageState } from './messageRows';

interface StateLook {
  label: string;
  icon: IconName;
  color: (theme: Theme) => string;
  strokeWidth?: number;
  bold?: boolean;
}

const muted = (theme: Theme) => theme.textMuted;

export const MESSAGE_STATES: Record<MessageState, StateLook> = {
  queued: { label: 'Waiting for connection', icon: 'clock', color: muted },
  sending: { label: 'Sending', icon: 'clock', color: muted },
  sent: { label: 'Sent', icon: 'check', color: muted },
  read: {
    label: 'Read',
    icon: 'check',
    color: (theme) => tintForeground(brandAccent(theme), theme),
    strokeWidth: 2.6,
  },
  unanswered: {
    label: 'May have arrived',
    icon: 'alert-circle',
    color: (theme) => statusColors(theme, 'warning').fg,
    bold: true,
  },
  failed: {
    label: 'Not sent',
    icon: 'alert-circle',
    color: (theme) => statusColors(theme, 'error').fg,
    bold: true,
  },
};

/** How far one's own message has come. */
export function MessageStateMark({ state }: { state: MessageState }) {
  const { label, icon, color, strokeWidth, bold } = MESSAGE_STATES[state];
  const shade = color(useTheme());
  return (
    <View style={styles.mark}>
      <Icon name={icon} size={12} color={shade} strokeWidth={strokeWidth} />
      <Text style={[textStyle('caption'), { color: shade }, bold && styles.bold]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  bold: { fontWeight: '700' },
});
