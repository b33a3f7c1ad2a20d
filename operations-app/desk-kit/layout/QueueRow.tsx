import {
  focusRing,
  type Interaction,
  linkProps,
  Pressable,
  spacing,
  TouchedRow,
  tintBackground,
  useTheme,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { RowLink } from '../read/useQueue';

interface Props extends RowLink {
  /** Something is wrong with it. */
  needsAttention?: boolean;
  children: ReactNode;
}

/** A row of a queue that opens its record; it stands in a `ListGroup`. */
export function QueueRow({ selected, needsAttention, href, onPress, children }: Props) {
  const theme = useTheme();
  const accent = theme.chromeAccent ?? theme.primaryAction;
  const edge = selected ? accent : needsAttention ? theme.alert : 'transparent';
  return (
    <Pressable
      {...linkProps({ href, onPress })}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      accessibilityState={{ selected }}
      aria-current={selected || undefined}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        { borderLeftColor: edge },
        hovered && { backgroundColor: theme.neutralBg },
        selected && { backgroundColor: tintBackground(accent, theme, 10) },
        pressed && { backgroundColor: theme.border },
        focused && focusRing(accent, -2),
      ]}
    >
      {({ pressed, hovered = false }: Interaction) => (
        <TouchedRow value={pressed || hovered}>{children}</TouchedRow>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: 2,
    paddingVertical: spacing(1),
    paddingHorizontal: spacing(3),
    borderLeftWidth: 3,
  },
});
