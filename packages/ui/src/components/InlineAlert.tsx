import type { ReactNode } from 'react';
import {
  type AccessibilityRole,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { LIVE_WITH_WORDS, useAnnouncement } from '../platform/announce';
import { useTheme } from '../theme/ThemeProvider';
import { statusColors, type Theme, tintBackground, tintForeground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';
import type { Tone } from './Badge';
import { hasContent } from './hasContent';
import { NoticeAction, type NoticeActionProps } from './NoticeAction';
import { isTextOnly, spokenText, Text, textStyle } from './Text';

export interface InlineAlertProps {
  /** Tones other than success, warning and alert are drawn as "info". */
  tone?: Tone;
  title?: string;
  /** The message. */
  children?: ReactNode;
  action?: NoticeActionProps;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

interface Look {
  icon: IconName;
  role: AccessibilityRole;
  live: 'polite' | 'assertive';
  colors: (theme: Theme) => { fg: string; bg: string; border: string };
}

const INFO: Look = {
  icon: 'info',
  role: 'text',
  live: LIVE_WITH_WORDS,
  colors: (theme) => ({
    fg: tintForeground(theme.primaryAction, theme),
    bg: tintBackground(theme.primaryAction, theme, 10),
    border: theme.border,
  }),
};

const LOOKS: Partial<Record<Tone, Look>> = {
  success: {
    icon: 'check-circle',
    role: 'text',
    live: LIVE_WITH_WORDS,
    colors: (theme) => statusColors(theme, 'success'),
  },
  warning: {
    icon: 'clock',
    role: 'text',
    live: LIVE_WITH_WORDS,
    colors: (theme) => statusColors(theme, 'warning'),
  },
  alert: {
    icon: 'warning',
    role: 'alert',
    live: 'assertive',
    colors: (theme) => ({
      fg: tintForeground(theme.alert, theme),
      bg: tintBackground(theme.alert, theme, 12),
      border: theme.alert,
    }),
  },
};

export function InlineAlert({
  tone = 'info',
  title,
  children,
  action,
  style,
  testID,
}: InlineAlertProps) {
  const theme = useTheme();
  const { icon, role, live, colors } = LOOKS[tone] ?? INFO;
  const { fg, bg, border } = colors(theme);
  useAnnouncement([title, spokenText(children)].filter(Boolean).join('. '), role === 'alert');
  return (
    <View
      // Read as one, unless something inside can be pressed and must be reached by itself.
      accessible={!action && isTextOnly(children)}
      accessibilityRole={role}
      aria-live={live}
      testID={testID}
      style={[styles.box, { backgroundColor: bg, borderColor: border }, style]}
    >
      <Icon name={icon} size={18} color={fg} />
      <View style={styles.body}>
        {title && <Text style={[textStyle('label'), { color: fg }]}>{title}</Text>}
        {hasContent(children) && (
          <Text style={[textStyle('bodySmall'), styles.message, { color: fg }]}>{children}</Text>
        )}
        {action && <NoticeAction {...action} style={styles.action} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    // Beside buttons that wrap it gets a line of its own rather than running off the screen.
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  // As wide as its words: beside a button a phone would otherwise leave it no width at all.
  body: { flexGrow: 1, flexShrink: 1, minWidth: 0, gap: 4 },
  message: { fontWeight: '500' },
  action: { marginTop: 4 },
});
