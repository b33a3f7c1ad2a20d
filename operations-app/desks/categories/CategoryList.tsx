import { ListGroup, Stack, spacing, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CategoryListRow } from '../../api/categories/categories';
import { CategoryRow } from './CategoryRow';
import {
  categoryTree,
  expandedRows,
  foundRows,
  type ShownCategory,
  type Sort,
  wayUp,
} from './categoryTree';
import { Editor } from './Editor';
import type { Rates } from './rates';
import type { CategoryEdit } from './useCategoryEdit';

interface Props {
  of: readonly CategoryListRow[];
  rates?: Rates;
  withoutRate: string;
  sort: Sort;
  search: string;
  cityId: string;
  /** Absent where the rates are only shown. */
  editing?: {
    categoryId?: string;
    fields: CategoryEdit;
    /** Opens the category's editor, or closes it. */
    onToggle: (categoryId: string) => void;
    onClose: () => void;
  };
}

const NO_RATES: Rates = new Map();

/** The tree of categories with the rates that hold in them, or what a search finds. */
export function CategoryList({
  of: categories,
  rates,
  withoutRate,
  sort,
  search,
  cityId,
  editing,
}: Props) {
  const tree = categoryTree(categories, sort, rates ?? NO_RATES);
  // An address may name a category anywhere below the top.
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(() => {
    const edited = tree.byId.get(editing?.categoryId ?? '');
    const above = edited ? wayUp(tree, edited).slice(1) : [];
    return new Set(above.map(({ category_id }) => category_id));
  });
  const toggle = (id: string) =>
    setExpanded(
      (now) => new Set(now.has(id) ? [...now].filter((one) => one !== id) : [...now, id]),
    );
  const rows = foundRows(tree, search) ?? expandedRows(tree, expanded);

  const renderRow = (shown: ShownCategory) => {
    const { category } = shown;
    const { category_id: id } = category;
    const edited = editing?.categoryId === id;
    return (
      <Stack key={id} gap={3} style={[styles.row, edited && styles.edited]}>
        <CategoryRow
          of={shown}
          tree={tree}
          rates={rates}
          withoutRate={withoutRate}
          onToggle={toggle}
          onEdit={editing?.onToggle}
        />
        {edited && (
          <Editor
            category={category}
            cityId={cityId}
            own={rates?.get(id)}
            ratesKnown={rates !== undefined}
            fields={editing.fields}
            onClose={editing.onClose}
          />
        )}
      </Stack>
    );
  };
  return rows.length ? (
    <ListGroup>{rows.map(renderRow)}</ListGroup>
  ) : (
    <ThemedText tone="muted">{search ? 'No category matches.' : 'No categories yet.'}</ThemedText>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing(4), paddingVertical: spacing(1) },
  edited: { paddingBottom: spacing(4) },
});
