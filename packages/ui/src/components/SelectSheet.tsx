import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInputKeyPressEvent, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { Card } from './Card';
import { choiceState, focusRing, type Interaction, moveFocus } from './interaction';
import { useDrawnRows } from './longList';
import { Backdrop, Overlay } from './Overlay';
import { Pressable } from './Pressable';
import type { SelectOption } from './Select';
import { matchingOptions } from './selectSearch';
import { Text } from './Text';
import { TextInput } from './TextInput';
import { useChosenInView } from './useChosenInView';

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
  const { list, showChosen } = useChosenInView();
  const chosenAt = chosen ? listed.indexOf(chosen) : -1;
  /** Where the keyboard comes into the list. */
  const firstStop = search || chosenAt < 0 ? listed[0] : chosen;
  const stopRow = useRef<View>(null);

  const onKeyPress = (event: TextInputKeyPressEvent) => {
    if (event.nativeEvent.key !== 'ArrowDown') return;
    event.preventDefault();
    moveFocus(stopRow);
  };
  /** Enter takes the only match, and leads to several. */
  const chooseMatch = () => {
    const [match, another] = listed;
    if (match && !another && !disabled) onChoose(match);
    else moveFocus(stopRow);
  };

  return (
    <Overlay
      name={label}
      backdrop="rgba(0, 0, 0, 0.5)"
      onBackdropPress={onClose}
      onRequestClose={onClose}
      onShow={() => !searchable && moveFocus(stopRow)}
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
            onKeyPress={onKeyPress}
            onSubmitEditing={chooseMatch}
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
                ref={option === firstStop ? stopRow : undefined}
                onLayout={selected ? showChosen : undefined}
                {...choiceState(selected, 'menuitem')}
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
