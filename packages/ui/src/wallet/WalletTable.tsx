import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '../components/Badge';
import { Card } from '../components/Card';
import { Table, type TableProps } from '../components/Table';
import { ThemedText, type ThemedTextProps } from '../components/Text';
import type { StatusWords } from './payoutRecords';

interface Props<Row> extends Pick<TableProps<Row>, 'columns' | 'rows' | 'rowKey' | 'testID'> {
  wide: boolean;
}

/** A table in a card where there is room, and a card for each row where there is none. */
export const WalletTable = <Row,>({ wide, ...table }: Props<Row>) =>
  wide ? (
    <Card padding="sm">
      <Table {...table} cardBelow={0} />
    </Card>
  ) : (
    <Table {...table} cardBelow={Number.POSITIVE_INFINITY} />
  );

interface CellLine extends Pick<ThemedTextProps, 'variant' | 'tone' | 'selectable'> {
  text: string;
}

interface CellLinesProps {
  /** Of the table; in its cards values stand at the right. */
  wide: boolean;
  /** Those that are absent are left out. */
  lines: readonly (CellLine | false | null | undefined | '')[];
  /** Stands above the lines. */
  children?: ReactNode;
}

/** A cell with several lines. */
export const CellLines = ({ wide, lines, children }: CellLinesProps) => (
  <View style={[styles.cell, !wide && styles.atRight]}>
    {children}
    {lines.map(
      (line, place) =>
        line && (
          <ThemedText
            // biome-ignore lint/suspicious/noArrayIndexKey: lines may be alike, and hold nothing
            key={place}
            variant={line.variant ?? 'bodySmall'}
            tone={line.tone}
            selectable={line.selectable}
            style={!wide && styles.rightText}
          >
            {line.text}
          </ThemedText>
        ),
    )}
  </View>
);

export function StatusBadge({ status, words }: { status: string; words: StatusWords }) {
  const { label = 'Unknown status', tone = 'neutral' } = words[status] ?? {};
  return <Badge tone={tone}>{label}</Badge>;
}

const styles = StyleSheet.create({
  cell: { gap: 2, alignItems: 'flex-start' },
  atRight: { alignItems: 'flex-end' },
  rightText: { textAlign: 'right' },
});
