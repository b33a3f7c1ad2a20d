export type CollectionSort = 'newest' | 'name' | 'price-asc' | 'price-desc';

/** What a page is asked for with; what isn't narrowed is left out. */
export interface CollectionQuery {
  /** The place of the page's first listing, from 0. */
  offset: string;
  limit: string;
  sort: CollectionSort;
  /** The open category or section. */
  node?: string;
  q?: string;
  status?: string;
  scope?: unknown;
}

export interface CollectionTile {
  id: string;
  name: string;
  /** The listings under it. */
  count: number;
  image?: string | null;
  /** The picture of the category that it stands for. */
  categoryImage?: string | null;
}

type Amount = number | string;

export interface CollectionItem {
  id: string;
  name: string;
  image?: string | null;
  price?: Amount | null;
  /** A running campaign. */
  promotion?: { price: Amount } | null;
  status?: string | null;
  /** "UNAVAILABLE" where it is sold out. */
  availability?: string | null;
  leads?: number | null;
  variant?: string | null;
  vehicle?: { make?: string | null; model?: string | null; year?: Amount | null } | null;
  kind?: string | null;
  section?: string | null;
  category?: string | null;
  location?: string | null;
  areaSqm?: Amount | null;
  /** The least that is sold at once. */
  moq?: Amount | null;
  /** "BOX", "KG"…; nothing for a single item. */
  tradeUnit?: string | null;
  unitsPerTradeUnit?: number | null;
  /** Null where nobody counted. */
  availableSellingUnits?: number | null;
}

export interface CollectionPage {
  /** Over all pages. */
  total: number;
  items: CollectionItem[];
  /** What is below the open node. */
  tiles?: CollectionTile[] | null;
  /** The way to the open node, which comes last. */
  breadcrumb?: { id: string; name: string }[] | null;
  label?: string | null;
  /** Whether this account may change the listings. */
  canWrite?: boolean;
  /** Nothing is sold here any more. */
  historyOnly?: boolean;
}

/** A change that the host offers for many listings at once. */
export interface BulkChangeAction {
  action: string;
  label: string;
  /** What it needs to know: "percent", "price", "choice", or a whole number for any other text. */
  value?: string;
  valueLabel?: string;
  choices?: readonly { value: string; label: string }[];
}

/** Every listing that fits what is being looked at. */
export interface Matching {
  node: string | null;
  q?: string;
  status?: string;
  scope?: unknown;
}

export type BulkChangeRequest = { action: string; value?: string } & (
  | { ids: string[] }
  | { matching: Matching }
);

export interface PreviewItem {
  id: string;
  name?: string | null;
  eligible: boolean;
  before?: Amount | null;
  after?: Amount | null;
  commission?: { rate_percent: Amount; commission: Amount; proceeds: Amount } | null;
  /** Why it won't change. */
  reason?: string | null;
  warnings?: string[] | null;
}

export interface BulkChangePreview {
  /** Names the prepared change. */
  operationId: string;
  action: string;
  summary: { eligible: number; blocked: number; withWarnings: number };
  items: PreviewItem[];
}

export interface BulkChangeResult {
  complete: boolean;
  /** The change had been made before, under the same key. */
  replayed?: boolean;
  summary: { succeeded: number; skipped: number; conflicts: number; failed: number };
  results: {
    id: string;
    name?: string | null;
    /** "SUCCESS", "CONFLICT", "RETRYABLE_FAILURE"… */
    outcome: string;
    reason?: string | null;
  }[];
}

/** How the collection reaches the service. */
export interface CollectionCalls {
  load: (query: CollectionQuery) => Promise<CollectionPage>;
  /** Works a change out without making it. */
  preview: (request: BulkChangeRequest) => Promise<BulkChangePreview>;
  /** Makes a previewed change; the same key never makes it twice. */
  apply: (change: { operationId: string; idempotencyKey: string }) => Promise<BulkChangeResult>;
}

export interface SellerCollectionProps extends CollectionCalls {
  /** None turns changing off. */
  actions: readonly BulkChangeAction[];
  /** The tabs after "All". */
  statusFilters: readonly { key: string; label: string }[];
  initialStatus?: string;
  /** "STORE", "MENU", "OFFERS" and "C2C" have ways of their own. */
  contextKey: string;
  /** With "OFFERS": plain stock counts, and changing only once the seller asks for it. */
  simpleWholesale?: boolean;
  /** Keeps the copies of several simple collections apart. */
  cacheScope?: string;
  /** Is handed on as it is. */
  scope?: unknown;
  /** Where a stored picture can be loaded from. */
  resolveImage?: (path: string) => string | null | undefined;
  onOpen: (item: CollectionItem) => void;
  /** "section" for a menu's. */
  tileNoun?: string;
  testID?: string;
}
