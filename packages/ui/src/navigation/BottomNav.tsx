import { StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { linkProps } from '../components/link';
import { Pressable } from '../components/Pressable';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { FONT_SIZE, TOKENS } from '../theme/tokens';
import { useSafeInsets } from './insets';
import { NavCount } from './NavCount';
import { type NavTone, navColors } from './navColors';
import type { NavItem, NavItemRole } from './navItem';

export interface BottomNavProps {
  items: readonly NavItem[];
  tone?: NavTone;
  itemRole?: NavItemRole;
}

/** A bar of destinations along the bottom of the screen. */
export function BottomNav({ items, tone = 'surface', itemRole = 'link' }: BottomNavProps) {
  const theme = useTheme();
  const insets = useSafeInsets();
  const colors = navColors(theme, tone);
  const tabs = itemRole === 'tab';
  return (
    <View
      role={tabs ? 'tablist' : undefined}
      style={[
        styles.bar,
        {
          backgroundColor: colors.bar,
          borderTopColor: colors.divider,
          paddingBottom: 8 + insets.bottom,
          paddingLeft: 4 + insets.left,
          paddingRight: 4 + insets.right,
        },
      ]}
    >
      {items.map(({ key, label, icon, active, count, href, onPress, testID }) => {
        const color = active ? colors.active : colors.inactive;
        return (
          <Pressable
            key={key}
            {...linkProps({ href, onPress })}
            role={itemRole}
            aria-selected={tabs ? active : undefined}
            aria-current={active && !tabs ? 'page' : undefined}
            testID={testID}
            style={({ focused }: Interaction) => [
              styles.item,
              focused && [focusRing(colors.active, -2), styles.focusedItem],
            ]}
          >
            <View
              style={[styles.pill, { backgroundColor: active ? colors.indicator : 'transparent' }]}
            >
              <Icon name={icon} size={22} color={color} strokeWidth={active ? 2.25 : 1.9} />
              <NavCount count={count} size={16} style={styles.count} />
            </View>
            <Text
              numberOfLines={1}
              style={[styles.label, { color, fontWeight: active ? '600' : '500' }]}
            >
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: 1, paddingTop: 6 },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 56 },
  focusedItem: { borderRadius: TOKENS.radius.md },
  pill: {
    width: 56,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  count: { position: 'absolute', top: -2, right: 8, paddingHorizontal: 4 },
  label: {
    maxWidth: '100%',
    textAlign: 'center',
    fontSize: FONT_SIZE.caption,
    lineHeight: 16,
    letterSpacing: -0.2,
  },
});
