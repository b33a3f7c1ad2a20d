import { EmptyState, type EmptyStateProps, ListGroup, PartBoundary, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import { NamedRecord } from '../outcome/NamedRecord';
import { Pager, type PagerProps } from '../read/Pager';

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
  /** What people call a record, where it has buttons: what these came to is told with it. */
  nameOf?: (row: Row) => string | null | undefined;
  /** Draws one record: in a box a `ListEntry`, a `QueueRow` or a `ListRow`. */
  children: (row: Row) => ReactNode;
}

/** The records of an answer. One that can't be drawn doesn't take the others along. */
export function RecordList<Row>({ of, rowKey, empty, pager, plain, nameOf, children }: Props<Row>) {
  const rows = of ?? [];
  const keyOf = (row: Row) => (typeof rowKey === 'function' ? rowKey(row) : String(row[rowKey]));
  const drawn = rows.map((row) => (
    <PartBoundary key={keyOf(row)} resetKey={row}>
      <Entry of={row} nameOf={nameOf} draw={children} />
    </PartBoundary>
  ));
  return (
    <>
      {rows.length === 0 && empty && <Empty of={empty} />}
      <ListGroup plain={plain}>{drawn}</ListGroup>
      {pager && <Pager {...pager} rows={rows.length} />}
    </>
  );
}

const Empty = ({ of: words }: { of: string | EmptyStateProps }) =>
  typeof words === 'string' ? (
    <ThemedText tone="muted">{words}</ThemedText>
  ) : (
    <EmptyState compact {...words} />
  );

interface EntryProps<Row> extends Pick<Props<Row>, 'nameOf'> {
  of: Row;
  draw: (row: Row) => ReactNode;
}

/** Drawn inside of its boundary. */
const Entry = <Row,>({ of: row, nameOf, draw }: EntryProps<Row>) =>
  nameOf ? <NamedRecord name={nameOf(row)}>{draw(row)}</NamedRecord> : draw(row);
