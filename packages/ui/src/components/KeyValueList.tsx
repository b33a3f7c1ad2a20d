import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsWide } from '../layout/breakpoints';
import { hasContent } from './hasContent';
import { TextOrElement, ThemedText } from './Text';

export interface KeyValueItem {
  /** Also the item's identity, so unique within a list. */
  label: string;
  /** A text, a number, nothing, or an element. */
  value?: ReactNode;
  /** Takes a whole line. */
  wide?: boolean;
  testID?: string;
}

export interface KeyValueListProps {
  items: readonly KeyValueItem[];
  /** As many as the window has room for, where absent. */
  columns?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function KeyValueList({ items, columns, style, testID }: KeyValueListProps) {
  const roomForTwo = useIsWide('medium');
  const inTwo = columns === undefined ? roomForTwo : columns === 2;
  return (
    <View testID={testID} style={[styles.pairs, style]}>
      {items.map(({ label, value, wide, testID: itemTestID }) => (
        <View
          key={label}
          testID={itemTestID}
          style={[styles.pair, inTwo && !wide ? styles.half : styles.whole]}
        >
          <ThemedText variant="caption" tone="muted">
            {label}
          </ThemedText>
          <TextOrElement selectable>{hasContent(value) ? value : '—'}</TextOrElement>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pairs: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  pair: { paddingVertical: 8, gap: 2 },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: '40%', minWidth: 0 },
  whole: { width: '100%' },
});
