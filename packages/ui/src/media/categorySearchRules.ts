import type { CategoryNode } from './categoryNode';

export interface CategoryHit {
  node: CategoryNode;
  /** From the top level down to the parent. */
  ancestors: CategoryNode[];
}

const SHORTEST_SEARCH = 2;
const PAGE_SIZE = 30;
const LEVELS = ['Category', 'Subcategory', 'Sub-subcategory'] as const;

const lowered = (text: string) => text.trim().toLocaleLowerCase();

/** Whether a search text is long enough to list anything. */
export const isSearchable = (search: string): boolean => lowered(search).length >= SHORTEST_SEARCH;

/** Finds categories of every level by a part of their name, in the order of the tree. */
export function findCategories(roots: readonly CategoryNode[], search: string): CategoryHit[] {
  if (!isSearchable(search)) return [];
  const wanted = lowered(search);
  const hits: CategoryHit[] = [];
  const visit = (nodes: readonly CategoryNode[], ancestors: CategoryNode[]) => {
    for (const node of nodes) {
      if (node.name.toLocaleLowerCase().includes(wanted)) hits.push({ node, ancestors });
      if (node.children) visit(node.children, [...ancestors, node]);
    }
  };
  visit(roots, []);
  return hits;
}

/** Where a hit stands in the tree; a category without a path is described by its level. */
export const placeInTree = ({ ancestors }: CategoryHit): string =>
  ancestors.map(({ name }) => name).join(' › ') ||
  LEVELS[Math.min(ancestors.length, LEVELS.length - 1)] ||
  '';

/** The hits of one page, the first being 0. A page past the end gives the last one that has hits. */
export function pageOfHits(hits: readonly CategoryHit[], requested: number) {
  const last = Math.max(0, Math.ceil(hits.length / PAGE_SIZE) - 1);
  const page = Math.min(requested, last);
  const shown = hits.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE);
  return { page, shown, hasEarlier: page > 0, hasMore: page < last };
}
