import type { CategoryNode } from '@vemora/ui';
import type { CatalogueNode } from '../../../api/catalogue/catalogue';

interface Branch extends CategoryNode {
  children: Branch[];
}

/** The top of the tree that flat categories make; without its parent in the list one stands there too. */
export function categoryRoots(nodes: readonly CatalogueNode[]): CategoryNode[] {
  const branches = new Map<string, Branch>(
    nodes.map(({ id, name, image_url, image_fallback_url }) => [
      id,
      { id, name, image_url, image_fallback_url, children: [] },
    ]),
  );
  const roots: Branch[] = [];
  for (const { id, parent_id } of nodes) {
    const siblings = branches.get(parent_id ?? '')?.children ?? roots;
    siblings.push(branches.get(id) as Branch);
  }
  return roots;
}
