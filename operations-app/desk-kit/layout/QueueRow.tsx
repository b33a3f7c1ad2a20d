import { focusRing, type Interaction, spacing, tintBackground, useTheme } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';

interface Props {
  /** Its record is open beside the queue. */
  selected: boolean;
  /** Something is wrong with it. */
  needsAttention: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** A row of a queue that opens its record; it stands in a `ListGroup`. */
export function QueueRow({ selected, needsAttention, onPress, children }: Props) {
  const theme = useTheme();
  const accent = theme.chromeAccent ?? theme.primaryAction;
  const edge = selected ? accent : needsAttention ? theme.alert : 'transparent';
  return (
    <Pressable
      accessibilityRole="button"
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        { borderLeftColor: edge },
        hovered && { backgroundColor: theme.neutralBg },
        selected && { backgroundColor: tintBackground(accent, theme, 10) },
        pressed && { backgroundColor: theme.border },
        focused && focusRing(accent, -2),
      ]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: spacing(1), padding: spacing(3), borderLeftWidth: 3 },
});
