import {
  EmptyState,
  type EmptyStateProps,
  ListGroup,
  SectionBoundary,
  ThemedText,
} from '@vemora/ui';
import type { ReactNode } from 'react';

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
  /** Draws one record: a `ListEntry`, a `QueueRow` or a `ListRow`. */
  children: (row: Row) => ReactNode;
}

/**
 * The records of an answer. One that can't be drawn doesn't take the others along. What turns the pages
 * stands below, whether there are records or not: a page may vanish while others are left.
 */
export function RecordList<Row>({ of: rows, rowKey, empty, children }: Props<Row>) {
  if (!rows?.length) {
    if (!empty) return null;
    return typeof empty === 'string' ? (
      <ThemedText tone="muted">{empty}</ThemedText>
    ) : (
      <EmptyState compact {...empty} />
    );
  }
  const keyOf = (row: Row) => (typeof rowKey === 'function' ? rowKey(row) : String(row[rowKey]));
  return (
    <ListGroup>
      {rows.map((row) => (
        <SectionBoundary key={keyOf(row)} label="This record">
          <Entry of={row} draw={children} />
        </SectionBoundary>
      ))}
    </ListGroup>
  );
}

/** Drawn inside of its boundary. */
const Entry = <Row,>({ of: row, draw }: { of: Row; draw: (row: Row) => ReactNode }) => draw(row);
