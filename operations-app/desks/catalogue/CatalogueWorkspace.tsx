import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, LoadingSkeleton, Screen } from '@vemora/ui';
import { useDeferredValue, useState } from 'react';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { QueueBesideWork } from '../../desk-kit/layout/QueueBesideWork';
import { catalogueTree } from '../../desk-kit/read/catalogueTree';
import { currentAnswer } from '../../desk-kit/read/currentAnswer';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { isSettled } from '../../desk-kit/read/isSettled';
import type { CatalogueFocus } from '../../desk-kit/trade/specialistGoods';
import { NamedRecord, OutcomePlace } from '../../desk-kit/write/OutcomePlace';
import { Editor } from './editor/Editor';
import { BuildCataloguePanel } from './specialists/BuildCataloguePanel';
import { CatalogueTools } from './tools/CatalogueTools';
import { CategoryTree } from './tree/CategoryTree';
import {
  catalogueIndex,
  countsLine,
  type Filters,
  isShown,
  type View,
} from './tree/catalogueIndex';
import { FilterCard } from './tree/FilterCard';

const NONE: ReadonlySet<string> = new Set();

/** The categories, the work on the chosen one, and checks of the whole tree. */
export function CatalogueWorkspace({ focus }: { focus?: CatalogueFocus }) {
  const tree = useQuery(catalogueTree);
  const [filters, setFilters] = useState<Filters>({
    view: focus === 'HEALTH' || focus === 'FARM' ? focus : 'ALL',
    channel: '',
    archived: false,
  });
  const [search, setSearch] = useState('');
  const [expanded, setExpanded] = useState(NONE);
  const [selected, setSelected] = useState<string>();
  const [toolsOpen, setToolsOpen] = useState(false);
  // Typing goes on while thousands of rows are searched and drawn.
  const searched = useDeferredValue(search);

  const index = tree.data && catalogueIndex(tree.data.nodes);
  const current = currentAnswer(tree) && index;
  const node = selected === undefined ? undefined : index?.byId.get(selected);
  const editing = Boolean(node && current && isShown(current, filters, node));
  const missing = Boolean(selected !== undefined && !node && current);

  const toggle = (id: string) =>
    setExpanded(
      (now) => new Set(now.has(id) ? [...now].filter((one) => one !== id) : [...now, id]),
    );
  const changeView = (view: View) => {
    setFilters((now) => ({ ...now, view, channel: view === 'ALL' ? now.channel : '' }));
    setSelected(undefined);
    setExpanded(NONE);
  };
  const openCategory = (id: string) => {
    setFilters({ view: 'ALL', channel: '', archived: true });
    setSearch(id);
    setSelected(id);
    // What the tree doesn't hold may be among the old records.
    if (!index?.byId.has(id)) setToolsOpen(true);
  };

  return (
    <Screen title="Catalogue" subtitle="Find products and manage where they can be sold.">
      <FailedReadNotice
        of={{ ...tree, data: current }}
        title="Couldn't load the categories"
        compact={false}
      />
      <FilterCard
        filters={filters}
        onView={changeView}
        onFilter={(change) => setFilters((now) => ({ ...now, ...change }))}
        search={search}
        onSearch={setSearch}
        counts={current && countsLine(current)}
      />
      <QueueBesideWork
        workOnTop
        minWidth={856}
        selected={editing || missing ? selected : undefined}
        back={{ label: 'Back to the categories', onPress: () => setSelected(undefined) }}
        queue={
          current ? (
            <CategoryTree
              of={current}
              filters={filters}
              search={searched}
              expanded={expanded}
              selected={selected}
              onToggle={toggle}
              onSelect={setSelected}
            />
          ) : (
            tree.isLoading && <LoadingSkeleton label="Loading the categories" rows={8} />
          )
        }
        work={
          <OutcomePlace>
            {missing && isSettled(tree) && (
              <InlineAlert tone="warning">
                This category is not in the current catalogue. Check old records below.
              </InlineAlert>
            )}
            {node && index && (
              <KeptWhileHidden key={node.id} shown={editing}>
                <NamedRecord name={node.name}>
                  <Editor
                    node={node}
                    nodes={index.nodes}
                    siblings={(index.below.get(node.parent_id ?? null) ?? []).filter(
                      ({ status }) => status !== 'ARCHIVED',
                    )}
                  />
                </NamedRecord>
              </KeptWhileHidden>
            )}
            {filters.view === 'ALL' && (
              <BuildCataloguePanel
                initiallyOpen={focus === 'BUILD'}
                onOpenCategory={openCategory}
              />
            )}
            <Button variant="secondary" onPress={() => setToolsOpen(!toolsOpen)}>
              {toolsOpen ? 'Hide catalogue tools' : 'More catalogue tools'}
            </Button>
            <CatalogueTools open={toolsOpen} />
          </OutcomePlace>
        }
      />
    </Screen>
  );
}
