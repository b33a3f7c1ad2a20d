import { StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { linkProps } from '../components/link';
import { Pressable } from '../components/Pressable';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { tintChrome } from '../theme/themes';
import { FONT_SIZE, TOKENS } from '../theme/tokens';
import { NavCount } from './NavCount';
import { type NavTone, navColors } from './navColors';
import type { NavItem, NavItemRole } from './navItem';

export interface SideNavProps {
  items: readonly NavItem[];
  tone?: NavTone;
  itemRole?: NavItemRole;
}

/** A column of destinations, for a sidebar or a menu drawer. */
export function SideNav({ items, tone = 'chrome', itemRole = 'link' }: SideNavProps) {
  const theme = useTheme();
  const colors = navColors(theme, tone);
  const touched = tone === 'chrome' ? tintChrome(theme.chromeText, theme, 8) : theme.neutralBg;
  return (
    <View role={itemRole === 'tab' ? 'tablist' : undefined} style={styles.list}>
      {items.map(({ key, label, icon, active, count, href, onPress, testID }) => {
        const color = active ? colors.active : colors.inactive;
        return (
          <Pressable
            key={key}
            {...linkProps({ href, onPress })}
            role={itemRole}
            accessibilityState={{ selected: active }}
            // Browsers tell of a selected tab, but of a link only that it leads to this very page.
            aria-selected={itemRole === 'tab' ? active : undefined}
            aria-current={active && itemRole === 'link' ? 'page' : undefined}
            testID={testID}
            style={({ pressed, hovered, focused }: Interaction) => [
              styles.item,
              (pressed || hovered) && { backgroundColor: touched },
              active && { backgroundColor: colors.indicator },
              focused && focusRing(colors.active, -2),
            ]}
          >
            <Icon name={icon} size={18} color={color} />
            <Text
              numberOfLines={1}
              style={[styles.label, { color, fontWeight: active ? '600' : '500' }]}
            >
              {label}
            </Text>
            <NavCount count={count} size={20} style={styles.count} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 2 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 40,
    paddingHorizontal: 10,
    borderRadius: TOKENS.radius.md,
  },
  label: { flex: 1, fontSize: FONT_SIZE.body, lineHeight: 22 },
  count: { paddingHorizontal: 6 },
});
