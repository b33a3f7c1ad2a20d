import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import type { TableColumn } from './Table';
import { isTextOnly, Text, textStyle } from './Text';

interface Props<Row> {
  columns: readonly TableColumn<Row>[];
  row: Row;
  testID: string;
}

/** One row of a table where there is no width for columns: a line for each of them. */
export function TableCard<Row>({ columns, row, testID }: Props<Row>) {
  const theme = useTheme();
  const text = { color: theme.text };
  return (
    <View
      testID={testID}
      style={[styles.card, { backgroundColor: theme.elevated, borderColor: theme.border }]}
    >
      {columns.map(({ key, header, render, align, primary }) => {
        const content = render(row);
        if (primary) {
          return (
            <View key={key} style={[styles.heading, { borderColor: theme.border }]}>
              {isTextOnly(content) ? (
                <Text style={[textStyle('subheading'), text]}>{content}</Text>
              ) : (
                content
              )}
            </View>
          );
        }
        return (
          <View key={key} style={styles.line}>
            <Text style={[styles.header, { color: theme.textMuted }]}>{header}</Text>
            <View style={styles.value}>
              {isTextOnly(content) ? (
                <Text style={[styles.text, text, align === 'right' && styles.figures]}>
                  {content}
                </Text>
              ) : (
                content
              )}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 12, gap: 8, borderWidth: 1, borderRadius: TOKENS.radius.md },
  heading: { paddingBottom: 8, borderBottomWidth: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  header: { fontSize: TYPE.caption.fontSize, lineHeight: 19, fontWeight: '500', flexShrink: 0 },
  value: { flexShrink: 1, minWidth: 0, alignItems: 'flex-end' },
  text: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19, textAlign: 'right' },
  figures: { fontVariant: ['tabular-nums'] },
});
