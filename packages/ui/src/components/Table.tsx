import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOwnWidth } from '../layout/useOwnWidth';
import { PartBoundary } from '../states/PartBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { TYPE } from '../theme/tokens';
import { useDrawnRows } from './longList';
import { TableHeader } from './TableHeader';
import { TableRow } from './TableRow';
import { Text } from './Text';
import { nextSort, type Sort, type SortValue, sortRows } from './tableSort';

export interface TableColumn<Row> {
  key: string;
  /** Blank over a column of buttons. */
  header: string;
  /** The cell: a text, a number or an element. In a card it stands at the right. */
  render: (row: Row, inCard: boolean) => ReactNode;
  /** What the column sorts by; its presence makes the header sortable. */
  sortValue?: (row: Row) => SortValue;
  /** "right" is for amounts and counts. */
  align?: 'left' | 'right';
  /** The column's share of the width. */
  grow?: number;
  /** Heads each card where the table is drawn as cards. */
  primary?: boolean;
}

export interface TableProps<Row> {
  columns: readonly TableColumn<Row>[];
  rows: readonly Row[];
  rowKey: (row: Row) => string | number;
  emptyMessage?: string;
  /** Narrower than this the rows are drawn as cards; 0 keeps the table always. */
  cardBelow?: number;
  testID?: string;
}

/** Of the width. Columns any narrower would break amounts apart, so that the table is moved sideways. */
const LEAST_SHARE = 104;

export function Table<Row>({
  columns,
  rows,
  rowKey,
  emptyMessage = 'No rows.',
  cardBelow = 640,
  testID,
}: TableProps<Row>) {
  const theme = useTheme();
  const windowWidth = useWindowDimensions().width;
  const { width: ownWidth = windowWidth, ref, onLayout } = useOwnWidth();
  const [sort, setSort] = useState<Sort>();
  const drawn = useDrawnRows(rows.length);

  const width = Math.min(Math.floor(ownWidth), windowWidth);
  const asCards = width < cardBelow;
  const leastWidth = LEAST_SHARE * columns.reduce((shares, { grow = 1 }) => shares + grow, 0);
  const shown = sortRows(rows, columns, sort).slice(0, drawn);
  const sideways = !asCards && width < leastWidth;

  const lines = (
    <>
      {!asCards && (
        <TableHeader
          columns={columns}
          sort={sort}
          onSort={(column) => setSort(nextSort(sort, column))}
        />
      )}
      {shown.map((row, place) => {
        const key = rowKey(row);
        return (
          <PartBoundary key={key} resetKey={row}>
            <TableRow
              testID={`table-row-${key}`}
              columns={columns}
              row={row}
              place={place}
              asCard={asCards}
            />
          </PartBoundary>
        );
      })}
      {rows.length === 0 && (
        <Text style={[styles.empty, { color: theme.textMuted }]}>{emptyMessage}</Text>
      )}
    </>
  );

  return (
    <View
      ref={ref}
      role={asCards ? undefined : 'table'}
      onLayout={onLayout}
      testID={testID ?? (asCards ? 'table-card-list' : undefined)}
      style={[styles.table, asCards && styles.cards]}
    >
      {leastWidth > cardBelow ? (
        // Stays when there is room again: taking it away would empty the fields in the cells.
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={!sideways && styles.table}
        >
          <View style={[styles.table, asCards && styles.cards, sideways && { width: leastWidth }]}>
            {lines}
          </View>
        </ScrollView>
      ) : (
        lines
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { width: '100%' },
  cards: { gap: 12 },
  empty: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19, paddingVertical: 12 },
});
