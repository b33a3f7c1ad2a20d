import type { CatalogueNode, SalesChannel } from '../../../api/catalogue/catalogue';
import { liveHealthIds } from '../../../desk-kit/trade/healthCategories';
import { agriculturalIds } from '../../../desk-kit/trade/specialistGoods';

export const VIEWS = [
  { value: 'ALL', label: 'All products' },
  { value: 'HEALTH', label: 'Health' },
  { value: 'FARM', label: 'Agricultural supplies' },
] as const;
export type View = (typeof VIEWS)[number]['value'];

/** Where categories are sold; empty for all. */
export const SOLD = [
  { value: '', label: 'All selling channels' },
  { value: 'B2C', label: 'Retail' },
  { value: 'B2B', label: 'Wholesale' },
  { value: 'C2C', label: 'Second hand' },
] as const;

/** The tree with what would be slow to find out for each row or letter. */
export interface CatalogueIndex {
  nodes: readonly CatalogueNode[];
  byId: ReadonlyMap<string, CatalogueNode>;
  /** By their parent, null for the top; in the order in which they are shown. */
  below: ReadonlyMap<string | null, readonly CatalogueNode[]>;
  /** The categories that a view is about, archived ones included. */
  inView: Readonly<Record<Exclude<View, 'ALL'>, ReadonlySet<string>>>;
  /** By id, all that a search may find a category by. */
  words: ReadonlyMap<string, string>;
}

export function catalogueIndex(nodes: readonly CatalogueNode[]): CatalogueIndex {
  const below = new Map<string | null, CatalogueNode[]>();
  for (const node of nodes) {
    const parent = node.parent_id ?? null;
    const siblings = below.get(parent);
    if (siblings) siblings.push(node);
    else below.set(parent, [node]);
  }
  return {
    nodes,
    byId: new Map(nodes.map((node) => [node.id, node])),
    below,
    inView: { HEALTH: liveHealthIds(nodes), FARM: agriculturalIds(nodes) },
    // A typed text has no line breaks, so it can't match across two of them.
    words: new Map(
      nodes.map(({ id, name, path, aliases }) => [
        id,
        [name, id, path ?? '', ...aliases].join('\n').toLowerCase(),
      ]),
    ),
  };
}

export interface Filters {
  view: View;
  /** Empty for all. */
  channel: SalesChannel | '';
  archived: boolean;
}

/** What an address asks for; without a view of its own, the one that the screen was opened for. */
export function filtersFrom(
  { view, channel, archived }: { view?: string; channel?: string; archived?: string },
  focus?: string,
): Filters {
  const viewOf = (asked?: string) => VIEWS.find(({ value }) => value === asked)?.value;
  return {
    view: viewOf(view) ?? viewOf(focus) ?? 'ALL',
    channel: SOLD.find(({ value }) => value === channel)?.value ?? '',
    archived: archived === 'yes',
  };
}

export const isShown = (
  { inView }: CatalogueIndex,
  { view, channel, archived }: Filters,
  { id, status, channels }: CatalogueNode,
): boolean =>
  (archived || status !== 'ARCHIVED') &&
  (!channel || channels.includes(channel)) &&
  (view === 'ALL' || inView[view].has(id));

export interface ListedNode {
  node: CatalogueNode;
  depth: number;
  expanded: boolean;
}

/** The rows of the list: what a search finds, or the top of the view, each with what is expanded below. */
export function listedNodes(
  index: CatalogueIndex,
  filters: Filters,
  search: string,
  expanded: ReadonlySet<string>,
): ListedNode[] {
  const wanted = search.trim().toLowerCase();
  const shown = (node: CatalogueNode) => isShown(index, filters, node);
  const isTop = ({ parent_id }: CatalogueNode) => {
    if (!parent_id) return true;
    const parent = filters.view === 'ALL' ? undefined : index.byId.get(parent_id);
    return filters.view !== 'ALL' && !(parent && shown(parent));
  };
  const rows: ListedNode[] = [];
  // A search may find a category that already stands below its expanded parent.
  const listed = new Set<string>();
  const list = (node: CatalogueNode, depth: number) => {
    if (listed.has(node.id)) return;
    listed.add(node.id);
    const open = node.level < 3 && expanded.has(node.id);
    rows.push({ node, depth, expanded: open });
    if (!open) return;
    for (const child of index.below.get(node.id) ?? []) if (shown(child)) list(child, depth + 1);
  };
  for (const node of index.nodes) {
    if (!shown(node)) continue;
    if (wanted) {
      if (index.words.get(node.id)?.includes(wanted)) list(node, node.level - 1);
    } else if (isTop(node)) list(node, 0);
  }
  return rows;
}

/** How large the tree is, whatever is shown of it. */
export function countsLine({ nodes }: CatalogueIndex): string {
  const at = (level: CatalogueNode['level']) =>
    nodes.filter((node) => node.level === level && node.status !== 'ARCHIVED').length;
  return `${at(1)} categories · ${at(2)} subcategories · ${at(3)} sub-subcategories`;
}
