import { useDeferredValue, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useOwnWidth } from '../layout/useOwnWidth';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { AllSectionsSheet } from './AllSectionsSheet';
import { accentColor } from './accent';
import { focusRing, type Interaction } from './interaction';
import { Pressable } from './Pressable';
import { Tab } from './Tab';
import { Text, textStyle } from './Text';
import { useActiveTabInView } from './useActiveTabInView';

export interface TabItem<Key extends string = string> {
  key: Key;
  label: string;
  icon?: IconName;
  /** Shown in a small pill, zero too. */
  count?: number;
  /** Where the tab leads, when each shows a screen of its own. */
  href?: string;
  testID?: string;
}

export type TabsVariant = 'underline' | 'pill';

export interface TabsProps<Key extends string> {
  tabs: readonly TabItem<Key>[];
  /** The current tab's key, kept by the caller. */
  active: Key;
  /** Also called for the tab that is current. */
  onChange: (key: Key) => void;
  variant?: TabsVariant;
  /** Names the tab list. */
  accessibilityLabel?: string;
  testID?: string;
}

/** From this many tabs on, a list of them all stands beside the strip, and wherever they don't fit. */
const MANY_TABS = 7;
const GAP: Readonly<Record<TabsVariant, number>> = { underline: 16, pill: 8 };

export function Tabs<Key extends string>({
  tabs,
  active,
  onChange,
  variant = 'underline',
  accessibilityLabel,
  testID,
}: TabsProps<Key>) {
  const theme = useTheme();
  // It follows once the tab's content is there: a browser lays the page out for it, and without any content
  // the page would go to its top.
  const reached = useDeferredValue(active);
  const stop = tabs.find(({ key }) => key === reached) ?? tabs[0];
  const [listOpen, setListOpen] = useState(false);
  const row = useOwnWidth();
  const { strip, length, measureStrip, measureTab } = useActiveTabInView(
    tabs.map(({ key }) => key),
    active,
    GAP[variant],
  );

  // A mouse can't scroll to tabs beyond the end.
  const offersAll = tabs.length >= MANY_TABS || length > (row.width ?? length);

  return (
    <View
      ref={row.ref}
      onLayout={row.onLayout}
      testID={testID}
      style={[
        styles.row,
        variant === 'underline' && [styles.underlined, { borderColor: theme.border }],
      ]}
    >
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onLayout={(event) => measureStrip(event.nativeEvent.layout.width)}
        style={[styles.strip, variant === 'underline' && styles.overLine]}
      >
        <View
          accessibilityRole="tablist"
          accessibilityLabel={accessibilityLabel}
          style={variant === 'pill' ? styles.pills : styles.underlinedTabs}
        >
          {tabs.map((tab) => (
            <Tab
              key={tab.key}
              tab={tab}
              selected={tab.key === active}
              stops={tab === stop}
              variant={variant}
              onPress={() => onChange(tab.key)}
              onLayout={(event) => measureTab(tab.key, event.nativeEvent.layout.width)}
            />
          ))}
        </View>
      </ScrollView>
      {offersAll && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`All sections (${tabs.length}). Current: ${
            tabs.find((tab) => tab.key === active)?.label ?? ''
          }`}
          onPress={() => setListOpen(true)}
          testID={testID && `${testID}-all`}
          style={({ pressed, hovered, focused }: Interaction) => [
            styles.all,
            { borderColor: theme.border },
            (pressed || hovered) && { backgroundColor: theme.neutralBg },
            focused && focusRing(accentColor(theme), -2),
          ]}
        >
          <Icon name="menu" size={16} color={theme.text} />
          <Text style={[textStyle('label'), { color: theme.text }]}>All</Text>
        </Pressable>
      )}
      {listOpen && (
        <AllSectionsSheet
          tabs={tabs}
          active={active}
          onClose={() => setListOpen(false)}
          onChoose={(key) => {
            setListOpen(false);
            onChange(key);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%' },
  underlined: { borderBottomWidth: 1 },
  strip: { flex: 1 },
  /** The active tab's line covers the line under the row. */
  overLine: { marginBottom: -1 },
  /** As tall as the button beside many tabs: what is below stays in place. */
  pills: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GAP.pill,
    minHeight: TOKENS.touchTarget,
  },
  underlinedTabs: { flexDirection: 'row', gap: GAP.underline },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
    borderLeftWidth: 1,
  },
});
