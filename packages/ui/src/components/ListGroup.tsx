import { isValidElement, memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { presentChildren } from '../layout/presentChildren';
import { PartBoundary } from '../states/PartBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { restingRow, useDrawnRows } from './longList';
import { Text, textStyle } from './Text';

export interface ListGroupProps {
  title?: string;
  /** The rows. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Rows in a box, with a line between each two; without rows there is no box. */
export function ListGroup({ title, children, style, testID }: ListGroupProps) {
  const theme = useTheme();
  const rows = presentChildren(children);
  const drawn = useDrawnRows(rows.length);
  if (!title && !rows.length) return null;
  return (
    <View style={style} testID={testID}>
      {title && (
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={[textStyle('overline'), styles.title, { color: theme.textMuted }]}
        >
          {title}
        </Text>
      )}
      {rows.length > 0 && (
        <View style={[styles.box, { backgroundColor: theme.elevated, borderColor: theme.border }]}>
          {rows.slice(0, drawn).map((row, place) => (
            <Line key={isValidElement(row) ? row.key : place} place={place}>
              {row}
            </Line>
          ))}
        </View>
      )}
    </View>
  );
}

/** Remembered, so that further rows of a long list don't draw the earlier ones again. */
const Line = memo(function Line({ place, children }: { place: number; children: ReactNode }) {
  const { border } = useTheme();
  return (
    <View style={restingRow(place)}>
      {place > 0 && <View style={[styles.separator, { backgroundColor: border }]} />}
      <PartBoundary resetKey={children}>{children}</PartBoundary>
    </View>
  );
});

const styles = StyleSheet.create({
  title: { paddingHorizontal: 4, marginBottom: 8 },
  box: { borderWidth: 1, borderRadius: TOKENS.radius.lg, overflow: 'hidden' },
  separator: { height: 1, marginLeft: 16 },
});
