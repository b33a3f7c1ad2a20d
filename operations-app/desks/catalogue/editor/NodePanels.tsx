import { Divider } from '@vemora/ui';
import type { CatalogueNode } from '../../../api/catalogue/catalogue';
import { NodeAttributes } from '../rules/NodeAttributes';
import { NodeHistory } from '../rules/NodeHistory';
import { NodePolicies } from '../rules/NodePolicies';
import { StatusAndReason } from '../rules/StatusAndReason';
import { NewNode } from './NewNode';

/** What lies below a category, what holds in it, and how that came to be. */
export const NodePanels = ({ node }: { node: CatalogueNode }) => (
  <>
    <NewNode parent={node} />
    <Divider />
    <StatusAndReason node={node} />
    <Divider />
    <NodePolicies nodeId={node.id} version={node.version} />
    <Divider />
    <NodeAttributes nodeId={node.id} />
    <Divider />
    <NodeHistory nodeId={node.id} />
  </>
);
