import type { CatalogueNode } from '../../../api/catalogue/catalogue';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';

const MOST_TARGETS = 8;

/** What a category may be moved under or merged into, found by its name. */
export function moveTargets(
  nodes: readonly CatalogueNode[],
  moved: CatalogueNode,
  name: string,
): CatalogueNode[] {
  if (!name.trim()) return [];
  return nodes
    .filter(
      (node) =>
        node.level < 3 &&
        node.id !== moved.id &&
        node.status !== 'ARCHIVED' &&
        matchesResolutionSearch(name, node.name),
    )
    .slice(0, MOST_TARGETS);
}

/** The ids of all siblings after one has changed places with its neighbour; nothing without one. */
export function movedBy(
  step: -1 | 1,
  siblings: readonly CatalogueNode[],
  id: string,
): string[] | undefined {
  const ids = siblings.map((sibling) => sibling.id);
  const from = ids.indexOf(id);
  const neighbour = ids[from + step];
  if (from < 0 || neighbour === undefined) return undefined;
  ids[from + step] = id;
  ids[from] = neighbour;
  return ids;
}
