import type { CatalogueNode } from '../../../api/catalogue/catalogue';
import { codeLabels } from '../../../desk-kit/words';

/** The category below which everything for vehicles stands. */
export const MOTOR_ROOT = 'automotive-motorcycle';

type Placed = Pick<CatalogueNode, 'id' | 'parent_id'>;

/** The root of the vehicle goods with all that lies below it; loops and cut-off branches don't. */
export function motorsCatalogueRows<Node extends Placed>(nodes: readonly Node[]): Node[] {
  const byId = new Map(nodes.map((node) => [node.id, node]));
  const isBelowRoot = (node: Node): boolean => {
    const seen = new Set<string>();
    let current = byId.get(node.id);
    while (current && !seen.has(current.id)) {
      if (current.id === MOTOR_ROOT) return true;
      seen.add(current.id);
      current = byId.get(current.parent_id ?? '');
    }
    return false;
  };
  return nodes.filter(isBelowRoot);
}

export const channelName = codeLabels(
  { B2C: 'Shops', B2B: 'Wholesale', C2C: 'Personal sellers' },
  String,
);
