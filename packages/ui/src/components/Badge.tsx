import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { WarningIcon } from '../icons/WarningIcon';
import { useTheme } from '../theme/ThemeProvider';
import { statusColors, type Theme, tintBackground, tintForeground } from '../theme/themes';
import { TOKENS, TYPE } from '../theme/tokens';
import { Text } from './Text';
import { TouchedRow } from './TouchedRow';

/** What a badge says about a state; "healthy" is for things that are in order. */
export type Tone = 'neutral' | 'success' | 'warning' | 'info' | 'alert' | 'healthy';

export interface BadgeProps {
  tone?: Tone;
  /** Stands in place of the tone's own icon; an alert keeps its warning. */
  icon?: IconName;
  testID?: string;
  children?: ReactNode;
}

const ICON_SIZE = 12;

const TONE_ICON: Partial<Record<Tone, IconName>> = {
  success: 'check-circle',
  warning: 'clock',
  info: 'info',
};

function badgeColors(tone: Tone, theme: Theme): { fg: string; bg: string } {
  switch (tone) {
    case 'success':
    case 'warning':
    case 'info':
    case 'neutral':
      return statusColors(theme, tone);
    default: {
      const color = tone === 'alert' ? theme.alert : theme.primaryAction;
      return { fg: tintForeground(color, theme), bg: tintBackground(color, theme) };
    }
  }
}

export function Badge({ tone = 'neutral', icon = TONE_ICON[tone], testID, children }: BadgeProps) {
  const theme = useTheme();
  const onTouchedRow = useContext(TouchedRow);
  const { fg, bg } = badgeColors(tone, theme);
  // A touched row has the neutral background itself.
  const fill = tone === 'neutral' && onTouchedRow ? theme.border : bg;
  return (
    <View style={styles.place}>
      <View testID={testID} style={[styles.pill, { backgroundColor: fill }]}>
        {tone === 'alert' ? (
          <WarningIcon size={ICON_SIZE} color={fg} />
        ) : (
          icon && <Icon name={icon} size={ICON_SIZE} strokeWidth={2.25} color={fg} />
        )}
        <Text style={[styles.label, { color: fg }]}>{children}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes the width of a column or the middle of a row, so that the pill hugs its label in both.
  place: { flexDirection: 'row', maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    maxWidth: '100%',
    minWidth: 0,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: TOKENS.radius.pill,
  },
  label: {
    fontSize: TYPE.caption.fontSize,
    lineHeight: 16,
    fontWeight: '600',
    flexShrink: 1,
    minWidth: 0,
  },
});
