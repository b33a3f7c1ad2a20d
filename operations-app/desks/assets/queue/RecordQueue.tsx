import { InlineAlert, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { AssetDeskState } from './useAssetDesk';

interface Props<Row> {
  desk: AssetDeskState;
  title: string;
  description?: string;
  rows: readonly Row[];
  idOf: (row: Row) => string;
  /** Records on all pages, where they are counted. */
  total?: number;
  children: (row: Row, isOpen: boolean) => ReactNode;
}

/** Records that wait for a decision; the open one is worked on in its place, and stands alone. */
export function RecordQueue<Row>({
  desk: { record: selected, decision },
  title,
  description,
  rows,
  idOf,
  total = rows.length,
  children,
}: Props<Row>) {
  const shown = selected ? rows.filter((row) => idOf(row) === selected) : rows;
  return (
    <Section title={`${title} (${total})`} description={description}>
      <RecordList of={shown} rowKey={idOf}>
        {(row) => <ListEntry>{children(row, !!selected)}</ListEntry>}
      </RecordList>
      {!selected && rows.length === 0 && <Note>Nothing here right now.</Note>}
      {selected && shown.length === 0 && (
        <InlineAlert tone="warning">
          This record is no longer on this page. Go back to the list.
        </InlineAlert>
      )}
      {selected && <Outcome of={decision} about={selected} tone="success" />}
    </Section>
  );
}
