import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { BottomNav } from './BottomNav';
import { useSafeInsets } from './insets';
import type { NavTone } from './navColors';
import type { NavItem, NavItemRole } from './navItem';

export interface NavShellProps {
  items: readonly NavItem[];
  tone?: NavTone;
  itemRole?: NavItemRole;
  /** Whether the bottom bar is there. */
  showNav?: boolean;
  header?: ReactNode;
  /** Behind the device's status bar; the theme's chrome where absent. */
  headerColor?: string;
  children?: ReactNode;
}

/** A screen's frame: header, content and bottom bar. */
export function NavShell({
  items,
  tone = 'chrome',
  itemRole = 'tab',
  showNav = true,
  header,
  headerColor,
  children,
}: NavShellProps) {
  const theme = useTheme();
  const { top } = useSafeInsets();
  return (
    <View style={styles.fill}>
      <View style={[styles.fill, { backgroundColor: theme.surface }]}>
        <View
          testID="nav-shell-header"
          style={top > 0 && { paddingTop: top, backgroundColor: headerColor ?? theme.chrome }}
        >
          {header}
        </View>
        <View style={styles.fill}>{children}</View>
      </View>
      {showNav && <BottomNav items={items} tone={tone} itemRole={itemRole} />}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
