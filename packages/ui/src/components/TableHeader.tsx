import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { accentColor } from './accent';
import { focusRing, type Interaction } from './interaction';
import { Pressable } from './Pressable';
import type { TableColumn } from './Table';
import { Text, textStyle } from './Text';
import type { Sort } from './tableSort';

interface HeaderProps<Row> {
  columns: readonly TableColumn<Row>[];
  sort?: Sort;
  onSort: (column: string) => void;
}

export function TableHeader<Row>({ columns, sort, onSort }: HeaderProps<Row>) {
  const theme = useTheme();
  return (
    <View role="row" style={[styles.row, { borderColor: theme.border }]}>
      {columns.map(({ key, header, sortValue, align, grow = 1 }) => {
        const order =
          sortValue && sort?.column === key && (sort.descending ? 'descending' : 'ascending');
        const title = (
          <Text
            style={[
              textStyle('caption'),
              styles.header,
              { color: theme.textMuted },
              align === 'right' && styles.figures,
            ]}
          >
            {header}
            {order && (order === 'descending' ? ' ↓' : ' ↑')}
          </Text>
        );
        return (
          <View
            key={key}
            // A header without words, over buttons, heads nothing.
            role={header ? 'columnheader' : 'cell'}
            aria-sort={order || undefined}
            style={[styles.cell, { flexGrow: grow }]}
          >
            {sortValue ? (
              <Pressable
                accessibilityRole="button"
                // The second press turns the order round.
                repeats
                onPress={() => onSort(key)}
                style={({ pressed, hovered, focused }: Interaction) => [
                  styles.headerCell,
                  (pressed || hovered) && { backgroundColor: theme.neutralBg },
                  focused && focusRing(accentColor(theme), -2),
                ]}
              >
                {title}
              </Pressable>
            ) : (
              <View style={styles.headerCell}>{title}</View>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  cell: { flexShrink: 1, flexBasis: 0, minWidth: 0, paddingHorizontal: 8 },
  headerCell: {
    minHeight: TOKENS.touchTarget,
    justifyContent: 'center',
    marginHorizontal: -8,
    paddingHorizontal: 8,
    borderRadius: TOKENS.radius.sm,
  },
  header: { fontWeight: '600' },
  figures: { textAlign: 'right', fontVariant: ['tabular-nums'] },
});
