import type { Tone } from '@vemora/ui';
import type { CategoryListRow } from '../../api/categories/categories';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';
import { percentOf, type Rates } from './rates';

export const SORTS = [
  { value: 'NAME', label: 'Name' },
  { value: 'RATE', label: 'Rate' },
] as const;
export type Sort = (typeof SORTS)[number]['value'];

/** The flat list with what its links tell. */
export interface CategoryTree {
  rows: readonly CategoryListRow[];
  byId: ReadonlyMap<string, CategoryListRow>;
  /** By their parent, null for the top; in the order in which they are shown. */
  below: ReadonlyMap<string | null, readonly CategoryListRow[]>;
}

// One comparer for all: `localeCompare` would make its own for each of thousands of pairs.
const { compare } = new Intl.Collator();

const byName = (one: CategoryListRow, other: CategoryListRow) => compare(one.name, other.name);

/** The highest first; those without a rate of their own come last, after a rate of 0. */
const byRate = (rates: Rates) => (one: CategoryListRow, other: CategoryListRow) => {
  const own = ({ category_id }: CategoryListRow) =>
    Number(rates.get(category_id)?.commission_rate ?? -1);
  return own(other) - own(one) || byName(one, other);
};

export function categoryTree(
  rows: readonly CategoryListRow[],
  sort: Sort,
  rates: Rates,
): CategoryTree {
  const below = new Map<string | null, CategoryListRow[]>();
  for (const row of [...rows].sort(sort === 'RATE' ? byRate(rates) : byName)) {
    const siblings = below.get(row.parent_id ?? null);
    if (siblings) siblings.push(row);
    else below.set(row.parent_id ?? null, [row]);
  }
  const top = below.get(null) ?? [];
  below.set(null, [
    ...top.filter((row) => row.is_canonical),
    ...top.filter((row) => !row.is_canonical),
  ]);
  return { rows, byId: new Map(rows.map((row) => [row.category_id, row])), below };
}

/** A category with all those above it, the nearest first. Ends where the links lead in a circle. */
export function wayUp({ byId }: CategoryTree, category: CategoryListRow): CategoryListRow[] {
  const way = new Set<CategoryListRow>();
  let at: CategoryListRow | undefined = category;
  while (at && !way.has(at)) {
    way.add(at);
    at = at.parent_id ? byId.get(at.parent_id) : undefined;
  }
  return [...way];
}

export interface ShownCategory {
  category: CategoryListRow;
  level: number;
  /** How many categories lie right below it. */
  children: number;
  /** Whether those show; absent where they can't be shown. */
  expanded?: boolean;
  /** What lies above it, for a category that stands alone. */
  within?: string;
}

const childCount = ({ below }: CategoryTree, { category_id }: CategoryListRow) =>
  below.get(category_id)?.length ?? 0;

/** The rows of the tree: the top, and what lies below the expanded ones. */
export function expandedRows(tree: CategoryTree, expanded: ReadonlySet<string>): ShownCategory[] {
  const rowsBelow = (parentId: string | null, level: number): ShownCategory[] =>
    (tree.below.get(parentId) ?? []).flatMap((category) => {
      const children = childCount(tree, category);
      const open = children > 0 && expanded.has(category.category_id);
      const row = { category, level, children, expanded: children > 0 ? open : undefined };
      return open ? [row, ...rowsBelow(category.category_id, level + 1)] : [row];
    });
  return rowsBelow(null, 0);
}

const MOST_FOUND = 60;
const MOST_ABOVE = 5;

/** What a search for a name or an id finds; nothing where the text is too short to search for. */
export function foundRows(tree: CategoryTree, search: string): ShownCategory[] | undefined {
  if (search.trim().length < 2) return undefined;
  return tree.rows
    .filter(({ name, category_id }) => matchesResolutionSearch(search, name, category_id))
    .slice(0, MOST_FOUND)
    .map((category) => ({
      category,
      level: 0,
      children: childCount(tree, category),
      within: wayUp(tree, category)
        .slice(1, 1 + MOST_ABOVE)
        .reverse()
        .map(({ name }) => name)
        .join(' › '),
    }));
}

/** The rate that holds in a category: its own, or that of the nearest category above that has one. */
export function rateInForce(
  tree: CategoryTree,
  rates: Rates,
  category: CategoryListRow,
  without: string,
): { label: string; tone: Tone } {
  for (const at of wayUp(tree, category)) {
    const rate = rates.get(at.category_id);
    if (!rate) continue;
    const everywhere = rate.scope === 'GLOBAL' ? ' (all cities)' : '';
    const own = at === category;
    return {
      label: `${percentOf(rate.commission_rate)}%${everywhere}${own ? '' : ` from ${at.name}`}`,
      tone: own ? 'healthy' : 'neutral',
    };
  }
  return { label: without, tone: 'neutral' };
}
