import { focusRing, Icon, type Interaction, Pressable, useTheme } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';

interface Props {
  checked: boolean;
  onToggle: () => void;
  /** Names the record. */
  label: string;
}

const AROUND = 11;

export function SelectBox({ checked, onToggle, label }: Props) {
  const { text, surface } = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={`Select ${label}`}
      hitSlop={AROUND}
      onPress={onToggle}
      style={({ focused }: Interaction) => [styles.target, focused && focusRing(text, -2)]}
    >
      <View style={[styles.box, { borderColor: text }, checked && { backgroundColor: text }]}>
        {checked && <Icon name="check" size={16} strokeWidth={3} color={surface} />}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { padding: AROUND, alignSelf: 'flex-start' },
  box: {
    width: 22,
    height: 22,
    borderWidth: 2,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
