import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, LoadingSkeleton, Screen } from '@vemora/ui';
import { useDeferredValue, useState } from 'react';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { QueueBesideWork } from '../../desk-kit/layout/QueueBesideWork';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { catalogueTree } from '../../desk-kit/read/catalogueTree';
import { currentAnswer } from '../../desk-kit/read/currentAnswer';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useSearchText } from '../../desk-kit/read/useSearchText';
import type { CatalogueFocus } from '../../desk-kit/trade/specialistGoods';
import { Editor } from './editor/Editor';
import { BuildCataloguePanel } from './specialists/BuildCataloguePanel';
import { CatalogueTools } from './tools/CatalogueTools';
import { CategoryTree } from './tree/CategoryTree';
import { catalogueIndex, countsLine, filtersFrom, isShown, type View } from './tree/catalogueIndex';
import { FilterCard } from './tree/FilterCard';

const NONE: ReadonlySet<string> = new Set();

/** The categories, the work on the chosen one, and checks of the whole tree. */
export function CatalogueWorkspace({ focus }: { focus?: CatalogueFocus }) {
  const tree = useQuery(catalogueTree);
  const { params, change, open, linkTo } = usePlace('Catalogue');
  const filters = filtersFrom(params, focus);
  const search = useSearchText(params.q ?? '', (q) => change({ q: q || undefined }), { least: 1 });
  const selected = params.category || undefined;
  const [expanded, setExpanded] = useState(NONE);
  const [toolsOpen, setToolsOpen] = useState(false);
  // Typing goes on while thousands of rows are searched and drawn.
  const searched = useDeferredValue(search.text);

  const index = tree.data && catalogueIndex(tree.data.nodes);
  const current = currentAnswer(tree) && index;
  const chosen = selected === undefined ? undefined : index?.byId.get(selected);
  const editing = Boolean(chosen && current && isShown(current, filters, chosen));
  const missing = Boolean(selected !== undefined && !chosen && current);
  const opening = selected !== undefined && tree.isLoading;
  usePageTitle({ record: chosen?.name });

  const toggle = (id: string) =>
    setExpanded(
      (now) => new Set(now.has(id) ? [...now].filter((one) => one !== id) : [...now, id]),
    );
  const changeView = (view: View) => {
    change({ view, category: undefined, ...(view !== 'ALL' && { channel: undefined }) });
    setExpanded(NONE);
  };
  const openCategory = (id: string) => {
    change({ view: 'ALL', channel: undefined, archived: 'yes', q: id });
    open({ category: id });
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
        onChannel={(channel) => change({ channel: channel || undefined })}
        onArchived={(archived) => change({ archived: archived ? 'yes' : undefined })}
        search={search}
        counts={current && countsLine(current)}
      />
      <QueueBesideWork
        workOnTop
        minWidth={856}
        selected={editing || missing || opening ? selected : undefined}
        back={{ label: 'Back to the categories', onPress: () => change({ category: undefined }) }}
        queue={
          current ? (
            <CategoryTree
              of={current}
              filters={filters}
              search={searched}
              addressOf={(id) => linkTo({ category: id }).href}
              expanded={expanded}
              selected={selected}
              onToggle={toggle}
              onSelect={(id) => open({ category: id })}
            />
          ) : (
            tree.isLoading && <LoadingSkeleton label="Loading the categories" rows={8} />
          )
        }
        work={
          <>
            {opening && <LoadingSkeleton label="Loading the category" rows={8} />}
            {missing && isSettled(tree) && (
              <InlineAlert tone="warning">
                This category is not in the current catalogue. Check old records below.
              </InlineAlert>
            )}
            {chosen && index && (
              <KeptWhileHidden key={chosen.id} shown={editing}>
                <Editor
                  node={chosen}
                  nodes={index.nodes}
                  siblings={(index.below.get(chosen.parent_id ?? null) ?? []).filter(
                    ({ status }) => status !== 'ARCHIVED',
                  )}
                />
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
          </>
        }
      />
    </Screen>
  );
}
