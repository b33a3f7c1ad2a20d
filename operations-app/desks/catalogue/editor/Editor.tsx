import { useQuery } from '@tanstack/react-query';
import { Button, Card, Row, Section, SendOnEnter, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type CatalogueNode,
  type CategoryUsage,
  editCatalogueNode,
  setNodeStatus,
} from '../../../api/catalogue/catalogue';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import { useForm } from '../../../desk-kit/form/useForm';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { CHANNELS, LEVELS } from '../categoryWords';
import { categoryUsage, TREE_READS } from '../queries';
import { Arrangement, type Question } from './Arrangement';
import { CategoryOutcome } from './CategoryOutcome';
import { NodePanels } from './NodePanels';
import { usePicture } from './usePicture';

interface Props {
  node: CatalogueNode;
  /** The whole tree. */
  nodes: readonly CatalogueNode[];
  /** The categories beside it that aren't archived, itself included, in their order. */
  siblings: readonly CatalogueNode[];
}

const usageLine = (usage: CategoryUsage) =>
  `In use (here and below): ${usage.children} inside · ${usage.products} products · ${usage.merchant_listings} shop listings · ${usage.c2c_listings} personal listings · ${usage.bands} commission bands · ${usage.commission_rates} commission rates · ${usage.wholesale_rates} wholesale rates · ${usage.tax_rules} tax rules`;

/** The work on one version of a category; a new version begins afresh. */
export function Editor({ node, nodes, siblings }: Props) {
  const { id, name, status, version } = node;
  const usage = currentAnswer(useQuery(categoryUsage(id)));
  const form = useForm({
    name,
    description: node.description ?? '',
    aliases: node.aliases.join(', '),
    channels: node.channels,
  });
  const [advanced, setAdvanced] = useState(false);
  const [question, setQuestion] = useState<Question>();
  const change = useWrite({
    send: (action: () => Promise<unknown>) => action(),
    refresh: TREE_READS,
  });
  const picture = usePicture(id);

  const run = async (action: () => Promise<unknown>) => {
    if (await change.run(action)) setQuestion(undefined);
  };
  const save = () => run(() => editCatalogueNode(id, form.values, version));
  const hidden = status === 'HIDDEN';

  return (
    <Card>
      <Section title={`${LEVELS[node.level]}: ${name}`}>
        {usage && (
          <ThemedText variant="bodySmall" tone="muted">
            {usageLine(usage)}
          </ThemedText>
        )}
        <SendOnEnter onSend={change.busy ? undefined : save}>
          <TextInput label="Name" {...form.field('name')} />
          <TextInput
            label="Description (shown to buyers)"
            multiline
            {...form.field('description')}
          />
          <TextInput label="Other names buyers use (comma separated)" {...form.field('aliases')} />
        </SendOnEnter>
        <ToggleButtons label="Sold through" options={CHANNELS} {...form.choice('channels')} />
        <Row wrap gap={2}>
          <Button disabled={change.busy} onPress={save}>
            Save
          </Button>
          <Button
            variant="secondary"
            onPress={() =>
              run(() => setNodeStatus(id, { status: hidden ? 'ACTIVE' : 'HIDDEN', version }))
            }
          >
            {hidden ? 'Show' : 'Hide'}
          </Button>
          <Button variant="secondary" onPress={() => picture.run('chosen')}>
            Change picture
          </Button>
          <Button variant="secondary" onPress={() => picture.run('default')}>
            Default picture
          </Button>
        </Row>
        <Button
          size="sm"
          variant="secondary"
          onPress={() => {
            setAdvanced(!advanced);
            setQuestion(undefined);
          }}
        >
          {advanced ? 'Hide advanced changes' : 'Advanced changes and rules'}
        </Button>
        <KeptWhileHidden shown={advanced}>
          <Arrangement
            node={node}
            nodes={nodes}
            siblings={siblings}
            question={question}
            onAsk={setQuestion}
            onSend={run}
          />
          <NodePanels node={node} />
        </KeptWhileHidden>
        <CategoryOutcome of={change} />
        <Outcome of={picture} />
      </Section>
    </Card>
  );
}
