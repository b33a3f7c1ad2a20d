import type {
  CollectionPage,
  CollectionQuery,
  CollectionSort,
  Matching,
} from './collectionRecords';

export const PAGE_SIZE = 24;
export const ALL = 'all';

/** What is being looked at. */
export interface Place {
  node?: string;
  search: string;
  status: string;
  sort: CollectionSort;
  /** The place of the page's first listing. */
  offset: number;
  /** Every listing, where otherwise only categories would show. */
  showsAll: boolean;
}

/** What narrows the collection. */
export function narrowing({ node, search, status }: Place) {
  const q = search.trim();
  return {
    ...(node !== undefined && { node }),
    ...(q && { q }),
    ...(status !== ALL && { status }),
  };
}

export const queryOf = (place: Place, scope: unknown): CollectionQuery => ({
  offset: String(place.offset),
  limit: String(PAGE_SIZE),
  sort: place.sort,
  ...narrowing(place),
  ...(scope !== undefined && { scope }),
});

export const matchingOf = (place: Place, scope: unknown): Matching => ({
  node: null,
  ...narrowing(place),
  ...(scope !== undefined && { scope }),
});

export const pagesOf = (total: number): number => Math.max(1, Math.ceil(total / PAGE_SIZE));

/** The page to show where the listings have become fewer. */
export const offsetWithin = (offset: number, total: number): number =>
  offset > 0 && offset >= total ? (pagesOf(total) - 1) * PAGE_SIZE : offset;

interface Kind {
  contextKey: string;
  isSimple: boolean;
  /** A simple collection is being changed. */
  isChoosing: boolean;
}

/** Which of categories and listings a seller sees first. */
export function layoutOf(
  { tiles, total }: Pick<CollectionPage, 'tiles' | 'total'>,
  { search, status, showsAll }: Pick<Place, 'search' | 'status' | 'showsAll'>,
  { contextKey, isSimple, isChoosing }: Kind,
) {
  const hasTiles = Boolean(tiles?.length);
  const isWhole = search.trim() === '' && status === ALL;
  const tilesHoldAll = (tiles ?? []).reduce((sum, { count }) => sum + count, 0) === total;
  const maySwitch =
    hasTiles && isWhole && (contextKey === 'STORE' || (isSimple && tilesHoldAll && !isChoosing));
  return {
    hasTiles: hasTiles && (!isSimple || (isWhole && !showsAll && !isChoosing)),
    /** Listings come up once a category is open. */
    onlyTiles: maySwitch && !showsAll,
    maySwitch,
  };
}
