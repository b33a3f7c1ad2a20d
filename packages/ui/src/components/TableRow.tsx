import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import { restingRow } from './longList';
import type { TableColumn } from './Table';
import { isTextOnly, Text, textStyle } from './Text';
import { useMovedRow } from './useMovedRow';

interface Props<Row> {
  columns: readonly TableColumn<Row>[];
  row: Row;
  /** Which row it is, from 0. */
  place: number;
  /** Where there is no width for columns: a line for each of them. */
  asCard: boolean;
  testID: string;
}

/**
 * One row of a table. An element stands equally deep in both layouts, so that a field in a cell keeps
 * what was typed when the layout changes.
 */
function Line<Row>({ columns, row, place, asCard, testID }: Props<Row>) {
  const theme = useTheme();
  const border = { borderColor: theme.border };
  const text = { color: theme.text };
  return (
    <View
      {...useMovedRow(place)}
      role={asCard ? undefined : 'row'}
      testID={testID}
      style={[
        border,
        asCard ? [styles.card, { backgroundColor: theme.elevated }] : styles.row,
        restingRow(place),
      ]}
    >
      {columns.map(({ key, header, render, align, grow = 1, primary }) => {
        const content = render(row, asCard);
        const right = align === 'right';
        const cell = [styles.cell, { flexGrow: grow }];
        if (asCard) {
          return (
            <View
              key={key}
              style={
                primary
                  ? [styles.heading, border]
                  : [styles.line, !isTextOnly(content) && styles.level]
              }
            >
              {!primary && (
                <Text style={[styles.header, { color: theme.textMuted }]}>{header}</Text>
              )}
              <View style={!primary && styles.value}>
                {isTextOnly(content) ? (
                  <Text
                    style={[
                      primary ? textStyle('subheading') : styles.valueText,
                      text,
                      right && !primary && styles.figures,
                    ]}
                  >
                    {content}
                  </Text>
                ) : (
                  content
                )}
              </View>
            </View>
          );
        }
        // A text is the cell itself: in a long table every element less counts.
        return isTextOnly(content) ? (
          <Text
            key={key}
            role="cell"
            style={[cell, styles.text, text, right && [styles.figures, styles.atRight]]}
          >
            {content}
          </Text>
        ) : (
          <View key={key} role="cell" style={[cell, right && styles.right]}>
            {null}
            <View style={styles.inCell}>{content}</View>
          </View>
        );
      })}
    </View>
  );
}

/** Remembered, so that further rows of a long table don't draw the earlier ones again. */
export const TableRow = memo(Line) as typeof Line;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  cell: {
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    paddingHorizontal: 8,
    paddingVertical: 10,
  },
  right: { alignItems: 'flex-end' },
  inCell: { maxWidth: '100%' },
  text: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19 },
  atRight: { textAlign: 'right' },
  figures: { fontVariant: ['tabular-nums'] },

  card: { padding: 12, gap: 8, borderWidth: 1, borderRadius: TOKENS.radius.md },
  heading: { paddingBottom: 8, borderBottomWidth: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  // A badge or a button is higher than its label.
  level: { alignItems: 'center' },
  header: {
    fontSize: TYPE.caption.fontSize,
    lineHeight: 19,
    fontWeight: '500',
    flexShrink: 0,
    // In large text it leaves room for its value.
    maxWidth: '60%',
  },
  value: { flexShrink: 1, minWidth: 0, alignItems: 'flex-end' },
  valueText: {
    maxWidth: '100%',
    fontSize: TYPE.bodySmall.fontSize,
    lineHeight: 19,
    textAlign: 'right',
  },
});
