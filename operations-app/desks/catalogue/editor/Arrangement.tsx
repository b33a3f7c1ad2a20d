import { Button, InlineAlert, Row, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  archiveNode,
  type CatalogueNode,
  deleteNode,
  mergeNode,
  moveNode,
  orderSiblings,
  restoreNode,
} from '../../../api/catalogue/catalogue';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { LEVELS } from '../categoryWords';
import { movedBy, moveTargets } from './arrange';

type Send = () => Promise<unknown>;

/** What isn't done before the worker has confirmed it. */
export interface Question {
  text: string;
  send: Send;
}

interface Props {
  node: CatalogueNode;
  nodes: readonly CatalogueNode[];
  siblings: readonly CatalogueNode[];
  question?: Question;
  onAsk: (question: Question | undefined) => void;
  onSend: (send: Send) => void;
}

/** Where a category stands in the tree, and whether it stays there. */
export function Arrangement({ node, nodes, siblings, question, onAsk, onSend }: Props) {
  const { id, name, version } = node;
  const [target, setTarget] = useState('');
  const move = (step: -1 | 1) => {
    const ids = movedBy(step, siblings, id);
    if (ids) onSend(() => orderSiblings(node.parent_id ?? null, ids));
  };
  return (
    <Stack gap={3}>
      <Row wrap gap={2}>
        <Button size="sm" variant="secondary" onPress={() => move(-1)}>
          Move up
        </Button>
        <Button size="sm" variant="secondary" onPress={() => move(1)}>
          Move down
        </Button>
        {node.status === 'ARCHIVED' ? (
          <Button size="sm" variant="secondary" onPress={() => onSend(() => restoreNode(id))}>
            Restore
          </Button>
        ) : (
          <Button
            size="sm"
            variant="danger"
            onPress={() =>
              onAsk({
                text: `Archive "${name}" and everything inside it? Buyers stop seeing it; existing products keep it.`,
                send: () => archiveNode(id, version),
              })
            }
          >
            Archive
          </Button>
        )}
        <Button
          size="sm"
          variant="danger"
          onPress={() =>
            onAsk({
              text: `Delete "${name}"? Only allowed when nothing uses it.`,
              send: () => deleteNode(id),
            })
          }
        >
          Delete
        </Button>
      </Row>
      <TextInput
        label="Move or merge: find the new parent / target"
        value={target}
        onChangeText={setTarget}
      />
      {moveTargets(nodes, node, target).map((other) => (
        <RecordLine
          key={other.id}
          title={`${other.name} (${LEVELS[other.level]})`}
          actions={
            <>
              <Button
                size="sm"
                variant="secondary"
                onPress={() => onSend(() => moveNode(id, other.id, version))}
              >
                Move under
              </Button>
              {other.level === node.level && (
                <Button
                  size="sm"
                  variant="danger"
                  onPress={() =>
                    onAsk({
                      text: `Merge "${name}" into the chosen category? Its products, bands and children move there.`,
                      send: () => mergeNode(id, other.id),
                    })
                  }
                >
                  Merge into
                </Button>
              )}
            </>
          }
        />
      ))}
      {target !== '' && node.level > 1 && (
        <Button
          size="sm"
          variant="secondary"
          onPress={() => onSend(() => moveNode(id, null, version))}
        >
          Make it a top-level category
        </Button>
      )}
      {question && (
        <Stack gap={2}>
          <InlineAlert tone="warning">{question.text}</InlineAlert>
          <Row wrap gap={2}>
            <Button variant="danger" onPress={() => onSend(question.send)}>
              Confirm
            </Button>
            <Button variant="secondary" onPress={() => onAsk(undefined)}>
              Cancel
            </Button>
          </Row>
        </Stack>
      )}
    </Stack>
  );
}
