import { useQuery } from '@tanstack/react-query';
import { Button, Card, Section, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type CatalogueNode,
  type CategoryUsage,
  editCatalogueNode,
  setNodeStatus,
} from '../../../api/catalogue/catalogue';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import { useForm } from '../../../desk-kit/form/useForm';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { catalogueTree } from '../../../desk-kit/read/catalogueTree';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { CHANNELS, LEVELS } from '../categoryWords';
import { categoryUsage, TREE_READS } from '../queries';
import { Arrangement, type CategoryChange, type Question } from './Arrangement';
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

/** What "Save" replaces. */
function describedIn(nodes: readonly CatalogueNode[], id: string) {
  const now = nodes.find((node) => node.id === id);
  if (!now) return undefined;
  const { name, description, aliases, channels } = now;
  return { name, description, aliases, channels };
}

/** Where a category stands, and among which others. */
function placeIn(nodes: readonly CatalogueNode[], id: string) {
  const now = nodes.find((node) => node.id === id);
  return (
    now && {
      name: now.name,
      status: now.status,
      parent_id: now.parent_id,
      siblings: nodes
        .filter(({ parent_id, status }) => parent_id === now.parent_id && status !== 'ARCHIVED')
        .map((node) => node.id),
    }
  );
}

/** The work on one category. What was typed stays when it gets a new version, also by the worker's own hand. */
export function Editor({ node, nodes, siblings }: Props) {
  const { id, name, status, version } = node;
  const usage = currentAnswer(useQuery(categoryUsage(id)));
  const form = useForm(
    {
      name,
      description: node.description ?? '',
      aliases: node.aliases.join(', '),
      channels: node.channels,
    },
    { of: id },
  );
  const [advanced, setAdvanced] = useState(false);
  // Asked of one version: the next one is another category to decide on.
  const [asked, setAsked] = useState<{ question: Question; version: number }>();
  const save = useWrite({
    form,
    restsOn: asSeen(catalogueTree, ({ nodes: all }) => describedIn(all, id)),
    send: () => editCatalogueNode(id, form.values, version),
    done: 'Saved.',
    refresh: TREE_READS,
    refreshAlways: true,
  });
  const change = useWrite({
    restsOn: asSeen(catalogueTree, ({ nodes: all }) => placeIn(all, id)),
    send: ({ send }: CategoryChange & { about: string }, { still }) => send(still),
    // Each tells how it ended beside its own buttons.
    of: ({ about }) => about,
    done: (_, { done }) => done,
    refresh: TREE_READS,
    refreshAlways: true,
  });
  const picture = usePicture(id);

  const run = async (about: string, made: CategoryChange) => {
    if (await change.run({ ...made, about })) setAsked(undefined);
  };
  const hidden = status === 'HIDDEN';

  return (
    <Card>
      <Section title={`${LEVELS[node.level]}: ${name}`}>
        <RecordId of="Category" id={id} />
        {usage && (
          <ThemedText variant="bodySmall" tone="muted">
            {usageLine(usage)}
          </ThemedText>
        )}
        <SendForm
          of={{ form, busy: save.busy || change.busy }}
          label="Save"
          fromAny
          onSend={save.run}
          beside={
            <>
              <Button
                variant="secondary"
                disabled={change.busy}
                onPress={() =>
                  run(id, {
                    send: () =>
                      setNodeStatus(id, { status: hidden ? 'ACTIVE' : 'HIDDEN', version }),
                    done: hidden ? 'Buyers see it again.' : 'It is hidden from buyers.',
                  })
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
              <Outcome of={[save, change]} about={id} untilTyped />
              <Outcome of={picture} />
            </>
          }
        >
          <TextInput label="Name" {...form.field('name')} />
          <TextInput
            label="Description (shown to buyers)"
            multiline
            {...form.field('description')}
          />
          <TextInput label="Other names buyers use (comma separated)" {...form.field('aliases')} />
          <ToggleButtons label="Sold through" options={CHANNELS} {...form.choice('channels')} />
        </SendForm>
        <Button
          size="sm"
          variant="secondary"
          onPress={() => {
            setAdvanced(!advanced);
            setAsked(undefined);
          }}
        >
          {advanced ? 'Hide advanced changes' : 'Advanced changes and rules'}
        </Button>
        <KeptWhileHidden shown={advanced}>
          <Arrangement
            node={node}
            nodes={nodes}
            siblings={siblings}
            busy={change.busy}
            question={asked?.version === version ? asked.question : undefined}
            onAsk={(question) => setAsked(question && { question, version })}
            onSend={(made) => run('arrangement', made)}
          />
          <Outcome of={change} about="arrangement" />
          <NodePanels node={node} />
        </KeptWhileHidden>
      </Section>
    </Card>
  );
}
