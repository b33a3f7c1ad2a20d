/*
 * Searches a category tree as the person types and hands the chosen category to the caller. Only
 * the text and the requested page are kept as state; the hits and the visible page are worked out
 * from them and the roots at every render. A text that is too short gives no hits, which hides the
 * paging buttons along with the list. Choosing a hit resets both states, so the component is ready
 * for another search.
 */
import { type ReactNode, useRef, useState } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
import { Button } from '../components/Button';
import { moveFocus } from '../components/interaction';
import { ListGroup } from '../components/ListGroup';
import { ListRow } from '../components/ListRow';
import { TextInput } from '../components/TextInput';
import { Icon } from '../icons/Icon';
import { Stack } from '../layout/Arrange';
import { TOKENS } from '../theme/tokens';
import { CategoryPicture } from './CategoryPicture';
import type { CategoryNode } from './categoryNode';
import { findCategories, isSearchable, pageOfHits, placeInTree } from './categorySearchRules';

export type { CategoryNode };

export interface CategorySearchProps {
  /** The top-level categories. */
  roots: CategoryNode[];
  /** Receives the chosen category and its ancestors, from the top level down to its parent. */
  onSelect: (node: CategoryNode, ancestors: CategoryNode[]) => void;
  /** For the pictures. */
  baseUrl?: string;
  /** Draws the start of a hit's row in place of the category's picture. */
  renderPicture?: (node: CategoryNode) => ReactNode;
  /**
   * Also the stem of the list's own id, which ends in "-hits".
   */
  testID?: string;
}

/** Finds a category anywhere in the tree by a part of its name. */
export function CategorySearch({
  roots,
  onSelect,
  baseUrl,
  renderPicture,
  testID = 'category-search',
}: CategorySearchProps) {
  const [search, setSearch] = useState('');
  // A wish rather than the page shown: the roots may change and leave fewer hits than it needs.
  const [requestedPage, setRequestedPage] = useState(0);
  const hits = findCategories(roots, search);
  // The paging buttons count from this limited page. With 40 hits and page 2 requested, page 1 is
  // shown and Previous leads to 0; counting from the request, it would lead to 1 and change
  // nothing.
  const { page, shown, hasEarlier, hasMore } = pageOfHits(hits, requestedPage);

  const field = useRef<PlatformTextInput>(null);
  const searchFor = (text: string) => {
    setSearch(text);
    setRequestedPage(0);
  };
  // An empty baseUrl is passed on as undefined, since CategoryPicture turns to the provider's
  // address only for null or undefined.
  const pictureOf = (node: CategoryNode) =>
    renderPicture ? (
      renderPicture(node)
    ) : (
      <CategoryPicture
        node={node}
        baseUrl={baseUrl || undefined}
        style={{ width: 64, height: 64, borderRadius: TOKENS.radius.md }}
        fallback={<Icon name="package" size={32} />}
      />
    );

  return (
    <Stack gap={3}>
      <TextInput
        ref={field}
        label="Search categories"
        placeholder="Category, subcategory or sub-subcategory"
        value={search}
        onChangeText={searchFor}
        testID={testID}
      />
      {isSearchable(search) ? (
        <ListGroup testID={`${testID}-hits`}>
          {shown.map((hit) => (
            <ListRow
              key={hit.node.id}
              role="button"
              title={hit.node.name}
              subtitle={placeInTree(hit)}
              leading={pictureOf(hit.node)}
              onPress={() => {
                // Emptying the text takes the whole list away, the pressed row included, so the
                // focus is then sent to the field, which stays.
                searchFor('');
                moveFocus(field);
                // The hit belongs to the render that drew the row, so clearing the search first
                // doesn't alter what is handed over.
                onSelect(hit.node, hit.ancestors);
              }}
            />
          ))}
          {hits.length === 0 ? <ListRow icon="search" title="No matching categories" /> : null}
        </ListGroup>
      ) : null}
      {hasEarlier ? (
        <Button variant="secondary" block repeats onPress={() => setRequestedPage(page - 1)}>
          Previous categories
        </Button>
      ) : null}
      {hasMore ? (
        <Button variant="secondary" block repeats onPress={() => setRequestedPage(page + 1)}>
          More categories
        </Button>
      ) : null}
    </Stack>
  );
}
