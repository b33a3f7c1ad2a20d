import {
  EmptyState,
  type EmptyStateProps,
  ListGroup,
  PartBoundary,
  spacing,
  ThemedText,
} from '@vemora/ui';
import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { latestOutcome, type OutcomeProps } from '../outcome/Outcome';
import { OutcomeInSight } from '../outcome/OutcomeInSight';
import { NamedRow } from '../outcome/OutcomePlace';
import { named } from '../outcome/outcome';
import { Pager, type PagerProps } from '../read/Pager';
import { RowOfList } from '../typing/unsaved';

type KeyField<Row> = {
  [Field in keyof Row]-?: Row[Field] extends string | number ? Field : never;
}[keyof Row];

interface Props<Row> {
  /** The records; nothing counts as none. */
  of: readonly Row[] | null | undefined;
  /** The field that holds a record's id, or what makes one. */
  rowKey: KeyField<Row> | ((row: Row) => string);
  /** Said where there is no record: a quiet line, or a block with an icon. */
  empty?: string | EmptyStateProps;
  /** Turns the pages, also where this one has vanished and others are left. */
  pager?: Omit<PagerProps, 'rows'>;
  /** Without the box and its lines: for records that are cards, or lines in a card. */
  plain?: boolean;
  /**
   * Tells what a write about one of the records came to: where that record stands, or stood until it left. Above
   * the list, a worker who is far down in it would not see the line.
   */
  told?: OutcomeProps['of'];
  /** Draws one record: in a box a `ListEntry`, a `QueueRow` or a `ListRow`. */
  children: (row: Row) => ReactNode;
}

/** The records of an answer. One that can't be drawn doesn't take the others along. */
export function RecordList<Row>({ of, rowKey, empty, pager, plain, told, children }: Props<Row>) {
  const rows = of ?? [];
  const keyOf = (row: Row) => (typeof rowKey === 'function' ? rowKey(row) : String(row[rowKey]));
  const around = useContext(RowOfList);
  const keys = rows.map(keyOf);
  const said = told && latestOutcome(told);
  const about = said?.about;
  const toldAt = usePlaceOf(about, keys);
  const hasLeft = about !== undefined && !keys.includes(about);
  const line = said?.text && (
    <View style={styles.told}>
      <OutcomeInSight of={{ outcome: hasLeft && said.record ? named(said.record, said) : said }} />
    </View>
  );
  const drawn = rows.map((row, place) => (
    <PartBoundary key={keyOf(row)} resetKey={row}>
      {place === toldAt && line}
      <RowOfList value={`${around}/${keyOf(row)}`}>
        <NamedRow of={row}>
          <Entry of={row} draw={children} />
        </NamedRow>
      </RowOfList>
    </PartBoundary>
  ));
  return (
    <>
      {rows.length === 0 && empty && <Empty of={empty} />}
      {plain ? drawn : <ListGroup>{drawn}</ListGroup>}
      {toldAt === rows.length && line}
      {pager && <Pager {...pager} rows={rows.length} />}
    </>
  );
}

/** The place of a record in its list; once it has left, the one between those that were around it. */
function usePlaceOf(record: string | undefined, keys: readonly string[]): number {
  const [seen, setSeen] = useState<readonly string[]>([]);
  if (record === undefined) return 0;
  if (keys.includes(record) && keys.join() !== seen.join()) setSeen(keys);
  const place = seen.indexOf(record);
  const next = seen.slice(place).find((key) => keys.includes(key));
  if (next !== undefined) return keys.indexOf(next);
  const previous = seen.slice(0, Math.max(place, 0)).findLast((key) => keys.includes(key));
  return previous === undefined ? 0 : keys.indexOf(previous) + 1;
}

const Empty = ({ of: words }: { of: string | EmptyStateProps }) =>
  typeof words === 'string' ? (
    <ThemedText tone="muted">{words}</ThemedText>
  ) : (
    <EmptyState compact {...words} />
  );

/** Drawn inside of its boundary. */
const Entry = <Row,>({ of: row, draw }: { of: Row; draw: (row: Row) => ReactNode }) => draw(row);

const styles = StyleSheet.create({
  told: { padding: spacing(2) },
});
