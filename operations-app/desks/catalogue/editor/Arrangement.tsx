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
import type { StillSo } from '../../../api/request';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { LEVELS } from '../categoryWords';
import { movedBy, moveTargets } from './arrange';

/** One change of a category's place, or of whether it is seen. */
export interface CategoryChange {
  send: (still: StillSo) => Promise<unknown>;
  /** Said once it is done. */
  done: string;
}

/** What isn't done before the worker has confirmed it. */
export interface Question extends CategoryChange {
  text: string;
}

interface Props {
  node: CatalogueNode;
  nodes: readonly CatalogueNode[];
  siblings: readonly CatalogueNode[];
  question?: Question;
  busy: boolean;
  onAsk: (question: Question | undefined) => void;
  onSend: (change: CategoryChange) => void;
}

/** Where a category stands in the tree, and whether it stays there. */
export function Arrangement({ node, nodes, siblings, question, busy, onAsk, onSend }: Props) {
  const { id, name, version } = node;
  const [target, setTarget] = useState('');
  const move = (step: -1 | 1) => {
    const ids = movedBy(step, siblings, id);
    if (!ids) return;
    onSend({
      send: (still) => orderSiblings(node.parent_id ?? null, ids, still),
      done: 'The new order is saved.',
    });
  };
  return (
    <Stack gap={3}>
      <Row wrap gap={2}>
        <Button size="sm" variant="secondary" disabled={busy} onPress={() => move(-1)}>
          Move up
        </Button>
        <Button size="sm" variant="secondary" disabled={busy} onPress={() => move(1)}>
          Move down
        </Button>
        {node.status === 'ARCHIVED' ? (
          <Button
            size="sm"
            variant="secondary"
            disabled={busy}
            onPress={() =>
              onSend({ send: (still) => restoreNode(id, still), done: 'It is restored.' })
            }
          >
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
                done: 'It is archived.',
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
              send: (still) => deleteNode(id, still),
              done: 'It is deleted.',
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
          // There may be "Accessories" under several categories.
          lines={[other.level > 1 && other.path]}
          actions={
            <>
              <Button
                size="sm"
                variant="secondary"
                disabled={busy}
                onPress={() =>
                  onSend({
                    send: () => moveNode(id, other.id, version),
                    done: `It is now under ${other.name}.`,
                  })
                }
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
                      send: (still) => mergeNode(id, other.id, still),
                      done: `It is now part of ${other.name}.`,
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
          disabled={busy}
          onPress={() =>
            onSend({
              send: () => moveNode(id, null, version),
              done: 'It is now a top-level category.',
            })
          }
        >
          Make it a top-level category
        </Button>
      )}
      {question && (
        <Stack gap={2}>
          <InlineAlert tone="warning">{question.text}</InlineAlert>
          <Row wrap gap={2}>
            <Button variant="danger" disabled={busy} onPress={() => onSend(question)}>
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
