/*
 * Lays out a seller's collection screen from one state object, which `useSellerCollection` makes
 * from the props. The helpers here read that object through their `of` prop and keep no state
 * themselves: a press or a keystroke calls one of its functions, and the result comes back with
 * the next render. The page that was read and its layout decide whether tiles, listings or both
 * appear. The count and the pager work out their page numbers from the same total and offset, so
 * the two agree.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { SearchField } from '../components/SearchField';
import { Select } from '../components/Select';
import { Tabs } from '../components/Tabs';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { errorMessage } from '../states/errorMessage';
import { spacing } from '../theme/tokens';
import { ALL, PAGE_SIZE, pagesOf } from './browsing';
import { BulkPanel } from './bulk/BulkPanel';
import { CollectionItemView } from './CollectionItemView';
import { CollectionPath } from './CollectionPath';
import { CollectionTiles } from './CollectionTiles';
import type { CollectionSort, SellerCollectionProps } from './collectionRecords';
import { plural } from './itemTexts';
import { StockBar } from './StockBar';
import { type Collection, useSellerCollection } from './useSellerCollection';

/** Collections whose listings may have barcodes. */
const WITH_BARCODES = ['STORE', 'MENU', 'OFFERS'];

/**
 * The select shows `place.sort`, which `queryOf` puts into the query as it is. Labels can be
 * reworded freely, the values can't.
 */
const SORTS: readonly { value: CollectionSort; label: string }[] = [
  { value: 'newest', label: 'Recently changed' },
  { value: 'name', label: 'Name A-Z' },
  { value: 'price-asc', label: 'Price: low to high' },
  { value: 'price-desc', label: 'Price: high to low' },
];

/**
 * Each key serves as the icon's name, as the argument of `setView` and as the end of a test ID.
 * `as const` keeps the keys literal types instead of plain strings.
 */
const VIEWS = [
  { key: 'grid', label: 'Grid' },
  { key: 'list', label: 'List' },
] as const;

/** A seller's own listings, to be looked through and changed, one or many at once. */
export function SellerCollection(props: SellerCollectionProps) {
  const { contextKey, statusFilters, tileNoun, resolveImage, onOpen, testID } = props;
  const collection = useSellerCollection(props);
  // `page` and `layout` may be undefined, hence the guards below. Without a page there are no
  // tiles, count, listings or pager, while a search field and the status tabs are rendered all the
  // same.
  const { isSimple, isChanging, isChoosing, place, page, layout, bulk } = collection;

  return (
    <Stack gap={3} testID={testID}>
      {page?.historyOnly && <HistoryNotice label={collection.label} isChanging={isChanging} />}
      {isSimple && <StockBar of={collection} />}
      <CollectionPath of={collection} />
      {page?.tiles && layout?.hasTiles && (
        <CollectionTiles
          of={collection}
          tiles={page.tiles}
          resolveImage={resolveImage}
          tileNoun={tileNoun}
        />
      )}
      {!isSimple && (
        <SearchField
          label="Search"
          placeholder={WITH_BARCODES.includes(contextKey) ? 'Name or barcode' : 'Name'}
          value={place.search}
          onChangeText={collection.search}
          testID="collection-search"
        />
      )}
      <Tabs
        variant="pill"
        accessibilityLabel="Status"
        tabs={[{ key: ALL, label: 'All' }, ...statusFilters].map(({ key, label }) => ({
          key,
          label,
          testID: `collection-status-${key}`,
        }))}
        active={place.status}
        onChange={collection.filter}
      />
      {(!isSimple || isChoosing) && <Arrangement of={collection} />}
      <BulkPanel
        of={bulk}
        isActive={isChanging}
        total={collection.total}
        offline={collection.offline}
      />
      {layout?.maySwitch && (
        <Button
          variant="secondary"
          disabled={collection.holdsView}
          onPress={collection.switchTiles}
          testID="collection-show-all-products"
        >
          {place.showsAll
            ? 'Browse categories'
            : isSimple
              ? 'See all products'
              : 'View all products here'}
        </Button>
      )}
      <ReadState of={collection} />
      {page && <Count total={page.total} offset={place.offset} />}
      {page && !layout?.onlyTiles && (
        <>
          <View
            testID={`collection-${collection.view}`}
            style={collection.view === 'grid' ? styles.grid : styles.list}
          >
            {page.items.map((item) => (
              <CollectionItemView
                key={item.id}
                of={collection}
                item={item}
                resolveImage={resolveImage}
                onOpen={onOpen}
              />
            ))}
          </View>
          <Pages of={collection} total={page.total} />
        </>
      )}
    </Stack>
  );
}

function HistoryNotice({ label, isChanging }: { label: string; isChanging: boolean }) {
  // Only this last sentence depends on whether changing is on; the first two are the same for any
  // page that is history only.
  const rest = isChanging
    ? 'Only the displayed removal actions are available.'
    : 'These records are read-only for your role or business.';
  return (
    <InlineAlert>
      {`${label}: historical listings only. New selling is unavailable here. ${rest}`}
    </InlineAlert>
  );
}

/**
 * A simple collection gets these controls only while choosing, as the caller decides. The sort
 * belongs to the place and so to the query, whereas the view isn't part of `Place`: switching
 * between grid and list leaves what `queryOf` builds unchanged.
 */
function Arrangement({ of: { place, sort, view, setView } }: { of: Collection }) {
  return (
    <Row wrap gap={2} align="flex-end">
      <View style={styles.sort}>
        <Select
          label="Sort"
          options={SORTS}
          value={place.sort}
          onValueChange={sort}
          testID="collection-sort"
        />
      </View>
      <Row gap={2}>
        {VIEWS.map(({ key, label }) => (
          <Button
            key={key}
            size="sm"
            icon={key}
            chosen={view === key}
            onPress={() => setView(key)}
            testID={`collection-view-${key}`}
          >
            {label}
          </Button>
        ))}
      </Row>
    </Row>
  );
}

function ReadState({ of: { read, page, isSimple } }: { of: Collection }) {
  // The error is looked at before the page. If a later read fails while an earlier page is still
  // held, the alert stands above the listings and doesn't replace them.
  if (read.isError) {
    return (
      <InlineAlert
        tone="alert"
        action={{
          label: 'Try again',
          loading: read.isFetching,
          // `void` drops the promise, since the press has no use for it; how the new read ends
          // shows through `read`.
          onPress: () => void read.refetch(),
        }}
      >
        {isSimple ? 'Could not load your products.' : errorMessage(read.error, 'Could not load.')}
      </InlineAlert>
    );
  }
  // A page already held suppresses the loading text, so reading it again doesn't make the text
  // flash up.
  return page ? null : <ThemedText tone="muted">Loading…</ThemedText>;
}

/**
 * Turns an offset that counts from 0 into a page number that counts from 1. With 24 to a page,
 * offset 0 gives 1 and offset 48 gives 3.
 */
const pageOf = (offset: number) => Math.floor(offset / PAGE_SIZE) + 1;

function Count({ total, offset }: { total: number; offset: number }) {
  // `pagesOf` gives at least 1, so an empty collection has one page and no page text. A total of
  // 50 at offset 24 makes 3 pages and reads "page 2 of 3".
  const pages = pagesOf(total);
  const where = pages > 1 ? ` · page ${pageOf(offset)} of ${pages}` : '';
  return (
    <ThemedText variant="bodySmall" tone="muted" testID="collection-count">
      {total === 0 ? 'Nothing here yet.' : `${total} ${plural(total, 'item')}${where}`}
    </ThemedText>
  );
}

/**
 * `turnTo` takes an offset, not a page number, so each press moves by a whole `PAGE_SIZE`.
 * Disabling Previous on page 1 keeps the offset from going below 0. Next tests `>=` because the
 * offset may lie past the end once listings have become fewer: offset 72 of 50 listings is page 4
 * of 3, from where only Previous works.
 */
function Pages({ of: { place, turnTo }, total }: { of: Collection; total: number }) {
  const pages = pagesOf(total);
  const page = pageOf(place.offset);
  if (pages === 1) return null;
  return (
    <Row justify="center">
      <Button
        size="sm"
        variant="secondary"
        disabled={page === 1}
        repeats
        onPress={() => turnTo(place.offset - PAGE_SIZE)}
        testID="collection-prev"
      >
        Previous
      </Button>
      <ThemedText>{`${page} / ${pages}`}</ThemedText>
      <Button
        size="sm"
        variant="secondary"
        disabled={page >= pages}
        repeats
        onPress={() => turnTo(place.offset + PAGE_SIZE)}
        testID="collection-next"
      >
        Next
      </Button>
    </Row>
  );
}

/**
 * The sort field starts from a width of 160 and takes up free space to at most 280, so it doesn't
 * stretch across a wide window.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2) },
  list: { gap: spacing(2) },
  sort: { flexGrow: 1, flexShrink: 1, flexBasis: 160, maxWidth: 280 },
});
