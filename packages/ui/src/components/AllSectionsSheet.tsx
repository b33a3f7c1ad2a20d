import { useRef } from 'react';
import { ScrollView, StyleSheet, type View } from 'react-native';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';
import { accentColor } from './accent';
import { Card } from './Card';
import { choiceState, focusRing, type Interaction, moveFocus } from './interaction';
import { Overlay } from './Overlay';
import { Pressable } from './Pressable';
import type { TabItem } from './Tabs';
import { Text, textStyle } from './Text';
import { useChosenInView } from './useChosenInView';

interface Props<Key extends string> {
  tabs: readonly TabItem<Key>[];
  active: Key;
  onChoose: (key: Key) => void;
  onClose: () => void;
}

/** The list of all tabs, for strips too long to be seen at once. */
export function AllSectionsSheet<Key extends string>({
  tabs,
  active,
  onChoose,
  onClose,
}: Props<Key>) {
  const theme = useTheme();
  const accent = accentColor(theme);
  const { list, showChosen } = useChosenInView();
  const currentRow = useRef<View>(null);
  return (
    <Overlay
      name="All sections"
      backdrop="rgba(10, 25, 47, 0.45)"
      backdropLabel="Close the list"
      onBackdropPress={onClose}
      onRequestClose={onClose}
      onShow={() => moveFocus(currentRow)}
    >
      <Card elevation="raised" padding="none" style={styles.sheet}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={[textStyle('label'), styles.title, { color: theme.textMuted }]}
        >
          All sections
        </Text>
        <ScrollView ref={list} role="menu" keyboardShouldPersistTaps="handled" style={styles.list}>
          {tabs.map(({ key, label, icon, count }) => {
            const selected = key === active;
            const color = selected ? accent : theme.text;
            return (
              <Pressable
                key={key}
                ref={selected ? currentRow : undefined}
                onLayout={selected ? showChosen : undefined}
                {...choiceState(selected, 'button')}
                onPress={() => onChoose(key)}
                style={({ pressed, hovered, focused }: Interaction) => [
                  styles.entry,
                  (pressed || hovered) && { backgroundColor: theme.neutralBg },
                  selected && { backgroundColor: tintBackground(theme.primaryAction, theme, 12) },
                  focused && focusRing(accent, -2),
                ]}
              >
                {icon && <Icon name={icon} size={18} color={selected ? accent : theme.textMuted} />}
                <Text
                  style={[
                    textStyle('body'),
                    styles.label,
                    { color },
                    selected && styles.selectedLabel,
                  ]}
                >
                  {label}
                </Text>
                {count !== undefined && (
                  <Text style={[textStyle('caption'), { color: theme.textMuted }]}>{count}</Text>
                )}
                {selected && <Icon name="check" size={18} color={accent} />}
              </Pressable>
            );
          })}
        </ScrollView>
      </Card>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  sheet: {
    width: 420,
    maxWidth: '100%',
    maxHeight: '80%',
    padding: 8,
  },
  title: { paddingHorizontal: 12, paddingVertical: 8 },
  list: { flexGrow: 0, flexShrink: 1 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: TOKENS.radius.md,
  },
  label: { flex: 1, minWidth: 0 },
  selectedLabel: { fontWeight: '600' },
});
