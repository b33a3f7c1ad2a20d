import { useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type Role,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { Card } from './Card';
import { focusRing, type Interaction, moveFocus } from './interaction';
import { useDrawnRows } from './longList';
import { Backdrop, Overlay } from './Overlay';
import { Pressable } from './Pressable';
import type { SelectOption } from './Select';
import { matchingOptions } from './selectSearch';
import { Text } from './Text';
import { TextInput } from './TextInput';

/** Leaves a few options in sight before the chosen one. */
const ABOVE_CHOSEN = 3 * TOKENS.touchTarget;

interface Props<Value extends string | number> {
  /** Names the elements inside, each with a suffix. */
  identifier: string;
  label?: string;
  options: readonly SelectOption<Value>[];
  chosen?: SelectOption<Value>;
  searchable: boolean;
  emptyText: string;
  disabled: boolean;
  onChoose: (option: SelectOption<Value>) => void;
  onClose: () => void;
}

/** A browser's menu items can be chosen only under a role of their own, which the types don't know. */
const choiceState = (chosen: boolean) =>
  Platform.OS === 'web'
    ? { role: 'menuitemradio' as string as Role, 'aria-checked': chosen }
    : { accessibilityRole: 'menuitem' as const, 'aria-selected': chosen };

/** The open list of a chooser. */
export function SelectSheet<Value extends string | number>({
  identifier,
  label = 'options',
  options,
  chosen,
  searchable,
  emptyText,
  disabled,
  onChoose,
  onClose,
}: Props<Value>) {
  const theme = useTheme();
  const [search, setSearch] = useState('');
  const listed = searchable ? matchingOptions(options, search) : options;
  const drawn = useDrawnRows(listed.length);
  const accent = accentColor(theme);
  const chosenRow = useRef<View>(null);
  const list = useRef<ScrollView>(null);
  const shown = useRef(false);
  const chosenAt = chosen ? listed.indexOf(chosen) : -1;

  /** Brings the chosen option into view, once: from then on the person scrolls. */
  const showChosen = ({ nativeEvent }: LayoutChangeEvent) => {
    if (shown.current) return;
    shown.current = true;
    list.current?.scrollTo({ y: nativeEvent.layout.y - ABOVE_CHOSEN, animated: false });
  };

  return (
    <Overlay
      name={label}
      backdrop="rgba(0, 0, 0, 0.5)"
      onBackdropPress={onClose}
      onRequestClose={onClose}
      onShow={() => !searchable && moveFocus(chosenRow)}
    >
      <Card elevation="raised" padding="none" style={styles.sheet}>
        <Backdrop onPress={onClose} />
        {searchable && (
          <TextInput
            testID={`${identifier}-search`}
            accessibilityLabel={`Search ${label}`}
            placeholder="Search…"
            value={search}
            onChangeText={setSearch}
            autoCapitalize="none"
            autoCorrect={false}
          />
        )}
        {listed.length === 0 && (
          <View pointerEvents="none">
            <Text testID={`${identifier}-empty`} style={[styles.empty, { color: theme.textMuted }]}>
              {emptyText}
            </Text>
          </View>
        )}
        <ScrollView ref={list} role="menu" keyboardShouldPersistTaps="handled" style={styles.list}>
          {listed.slice(0, Math.max(drawn, chosenAt + 1)).map((option) => {
            const selected = option === chosen;
            return (
              <Pressable
                key={option.value}
                ref={selected ? chosenRow : undefined}
                onLayout={selected ? showChosen : undefined}
                {...choiceState(selected)}
                disabled={disabled}
                onPress={() => onChoose(option)}
                style={({ pressed, hovered, focused }: Interaction) => [
                  styles.option,
                  (pressed || hovered) && { backgroundColor: theme.neutralBg },
                  focused && focusRing(accent, -2),
                ]}
              >
                <Text style={[styles.optionLabel, { color: selected ? accent : theme.text }]}>
                  {option.label}
                </Text>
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
    width: 360,
    maxWidth: '92%',
    maxHeight: '70%',
    padding: 8,
    gap: 8,
  },
  list: { flexGrow: 0, flexShrink: 1 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: TOKENS.radius.md,
  },
  optionLabel: { flex: 1, minWidth: 0, fontSize: TYPE.body.fontSize, lineHeight: 22 },
  empty: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19, padding: 12 },
});
