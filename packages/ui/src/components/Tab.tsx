import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground } from '../theme/themes';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { focusRing, type Interaction, rowStop } from './interaction';
import { linkProps } from './link';
import { Pressable } from './Pressable';
import type { TabItem, TabsVariant } from './Tabs';
import { Text, textStyle } from './Text';

const MOST_SHOWN = 999;

interface Props {
  tab: TabItem;
  selected: boolean;
  /** The tab key stops here. */
  stops: boolean;
  variant: TabsVariant;
  onPress: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

export function Tab({ tab, selected, stops, variant, onPress, onLayout }: Props) {
  const theme = useTheme();
  const { label, icon, count, href, testID } = tab;
  const accent = accentColor(theme);
  const quiet = selected ? accent : theme.textMuted;
  const pill = variant === 'pill';

  const pillLook = (hovered = false) => ({
    backgroundColor: selected
      ? tintBackground(theme.primaryAction, theme, 14)
      : hovered
        ? theme.neutralBg
        : 'transparent',
    borderColor: selected ? tintBackground(theme.primaryAction, theme, 40) : theme.border,
  });

  return (
    <Pressable
      {...linkProps({ href, onPress })}
      {...rowStop(stops)}
      accessibilityRole="tab"
      accessibilityLabel={count === undefined ? label : `${label}, ${count}`}
      aria-selected={selected}
      onLayout={onLayout}
      testID={testID}
      style={({ hovered, focused }: Interaction) => [
        styles.tab,
        pill
          ? [styles.pill, pillLook(hovered)]
          : [
              styles.underline,
              { borderBottomColor: selected ? theme.primaryAction : 'transparent' },
            ],
        focused && focusRing(accent, -2),
      ]}
    >
      {icon && <Icon name={icon} size={18} strokeWidth={selected ? 2.25 : 2} color={quiet} />}
      <Text
        numberOfLines={1}
        style={[
          styles.label,
          {
            color: pill && !selected ? theme.text : quiet,
            fontWeight: selected ? '600' : '500',
          },
        ]}
      >
        {label}
      </Text>
      {count !== undefined && (
        <View
          style={[
            styles.count,
            {
              backgroundColor: selected
                ? tintBackground(theme.primaryAction, theme, 22)
                : theme.neutralBg,
            },
          ]}
        >
          <Text style={[textStyle('caption'), styles.number, { color: quiet }]}>
            {count > MOST_SHOWN ? `${MOST_SHOWN}+` : count}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  underline: { minHeight: TOKENS.touchTarget, paddingHorizontal: 4, borderBottomWidth: 2 },
  pill: {
    minHeight: 36,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: TOKENS.radius.pill,
  },
  label: { fontSize: TYPE.body.fontSize, lineHeight: 22 },
  count: {
    minWidth: 20,
    minHeight: 20,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  number: { fontWeight: '700', fontVariant: ['tabular-nums'] },
});
