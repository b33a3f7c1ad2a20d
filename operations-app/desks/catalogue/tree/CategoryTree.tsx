import { Button, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { CategoryRow } from './CategoryRow';
import { type CatalogueIndex, type Filters, type ListedNode, listedNodes } from './catalogueIndex';

interface RowActions {
  selected?: string;
  onToggle: (id: string) => void;
  onSelect: (id: string) => void;
  /** Of a category, where addresses are. */
  addressOf: (id: string) => string | undefined;
}

interface Props extends RowActions {
  of: CatalogueIndex;
  filters: Filters;
  search: string;
  expanded: ReadonlySet<string>;
}

/** Thousands of rows at once would hold up every letter of a search, and a phone for good. */
const MOST_ROWS = 200;

export function CategoryTree({ of: index, filters, search, expanded, ...actions }: Props) {
  const rows = listedNodes(index, filters, search, expanded);
  if (!rows.length) return <ThemedText tone="muted">No category matches.</ThemedText>;
  // Another list begins with its first rows.
  const list = [filters.view, filters.channel, filters.archived, search.trim()].join(' ');
  return <Rows key={list} of={rows} {...actions} />;
}

function Rows({
  of: rows,
  selected,
  addressOf,
  ...actions
}: RowActions & { of: readonly ListedNode[] }) {
  const [most, setMost] = useState(MOST_ROWS);
  const left = rows.length - most;
  return (
    <Stack gap={3}>
      <RecordList of={rows.slice(0, most)} rowKey={(row) => row.node.id}>
        {(row) => (
          <CategoryRow
            {...row}
            selected={row.node.id === selected}
            href={addressOf(row.node.id)}
            {...actions}
          />
        )}
      </RecordList>
      {left > 0 && (
        <Button size="sm" variant="secondary" onPress={() => setMost(most + MOST_ROWS)}>
          {`Show more (${left} left)`}
        </Button>
      )}
    </Stack>
  );
}
