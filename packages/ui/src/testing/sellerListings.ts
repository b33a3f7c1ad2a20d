import type {
  BulkChangeAction,
  CollectionCalls,
  CollectionItem,
  PreviewItem,
} from '../sellerCollection/collectionRecords';
import { refusal } from './refusal';

const CATEGORIES = [
  { id: 'fruit', name: 'Fruit', goods: ['Mangoes', 'Bananas', 'Pineapples', 'Avocados'] },
  { id: 'kitchen', name: 'Kitchen', goods: ['Saucepans', 'Kettles', 'Knives', 'Plates'] },
  { id: 'clothes', name: 'Clothes', goods: ['Shirts', 'Gomesi', 'Sandals', 'Scarves'] },
];
const STATUSES = ['ACTIVE', 'ACTIVE', 'ACTIVE', 'IN_REVIEW', 'BLOCKED'];
const UNITS = ['BOX', 'KG', 'SACK', ''];

/** A listing with the id of the category that it stands in. */
type Listing = CollectionItem & { node: string };

const listing = (index: number, statuses: readonly string[]): Listing => {
  const category = CATEGORIES[index % CATEGORIES.length] ?? CATEGORIES[0];
  const { id: node = '', name = '', goods = [] } = category ?? {};
  const round = Math.floor(index / CATEGORIES.length);
  return {
    node,
    id: `listing-${index + 1}`,
    name: `${goods[round % goods.length]} ${index + 1}`,
    category: name,
    price: 1000 * (index + 1),
    status: statuses[index % statuses.length],
    leads: index % 7 === 0 ? index / 7 : 0,
    moq: 2,
    tradeUnit: UNITS[index % UNITS.length],
    unitsPerTradeUnit: 12,
    availableSellingUnits: index % 6 === 5 ? null : index % 4,
  };
};

export const LISTING_CHANGES: readonly BulkChangeAction[] = [
  { action: 'SET_PRICE', label: 'New price', value: 'price' },
  { action: 'ADJUST_PRICE_PERCENT', label: 'Price by percent', value: 'percent' },
  {
    action: 'SET_STATUS',
    label: 'Status',
    value: 'choice',
    choices: [
      { value: 'ACTIVE', label: 'On sale' },
      { value: 'PAUSED', label: 'Paused' },
    ],
  },
];

/** What a change makes of a listing. */
const CHANGES: Record<string, (item: Listing, value: string) => Partial<Listing>> = {
  SET_PRICE: (_item, value) => ({ price: Number(value) }),
  ADJUST_PRICE_PERCENT: ({ price }, value) => ({
    price: Math.round(Number(price) * (1 + Number(value) / 100)),
  }),
  SET_STATUS: (_item, value) => ({ status: value }),
};

const ORDERS: Record<string, (one: Listing, other: Listing) => number> = {
  newest: () => 0,
  name: (one, other) => one.name.localeCompare(other.name),
  'price-asc': (one, other) => Number(one.price) - Number(other.price),
  'price-desc': (one, other) => Number(other.price) - Number(one.price),
};

/** One seller's listings, which bulk changes really change. `items` is theirs to look at and to change. */
export function sellerListings(
  count = 60,
  statuses: readonly string[] = STATUSES,
): CollectionCalls & { items: Listing[] } {
  const items = Array.from({ length: count }, (_, index) => listing(index, statuses));
  const prepared = new Map<
    string,
    { item: Listing; before: unknown; change: Partial<Listing> }[]
  >();
  const applied = new Map<string, Awaited<ReturnType<CollectionCalls['apply']>>>();

  const fitting = ({ node, q, status }: { node?: string | null; q?: string; status?: string }) =>
    items.filter(
      (item) =>
        (!node || item.node === node) &&
        (!status || item.status === status) &&
        item.name.toLowerCase().includes((q ?? '').toLowerCase()),
    );

  return {
    items,
    load: async ({ offset, limit, sort, ...narrowed }) => {
      const found = fitting(narrowed).sort(ORDERS[sort]);
      const open = CATEGORIES.find(({ id }) => id === narrowed.node);
      const tiles = CATEGORIES.map(({ id, name }) => ({
        id,
        name,
        count: fitting({ ...narrowed, node: id }).length,
      }));
      return structuredClone({
        total: found.length,
        items: found.slice(Number(offset), Number(offset) + Number(limit)),
        tiles: open ? [] : tiles,
        breadcrumb: open ? [{ id: open.id, name: open.name }] : [],
        label: 'Hill Shop',
        canWrite: true,
      });
    },
    preview: async ({ action, value = '', ...which }) => {
      const chosen =
        'ids' in which ? items.filter(({ id }) => which.ids.includes(id)) : fitting(which.matching);
      const change = CHANGES[action];
      if (!change) throw refusal(400, 'This change is not known.');
      const key = action === 'SET_STATUS' ? 'status' : 'price';
      const previewed = chosen.map((item): PreviewItem => {
        const eligible = item.status !== 'BLOCKED';
        return {
          id: item.id,
          name: item.name,
          eligible,
          before: item[key],
          after: eligible ? change(item, value)[key] : null,
          reason: eligible ? null : 'Vemora has blocked this listing.',
        };
      });
      const operationId = `change-${prepared.size + 1}`;
      const open = chosen.filter(({ status }) => status !== 'BLOCKED');
      prepared.set(
        operationId,
        open.map((item) => ({ item, before: item[key], change: change(item, value) })),
      );
      return {
        operationId,
        action,
        summary: { eligible: open.length, blocked: chosen.length - open.length, withWarnings: 0 },
        items: previewed,
      };
    },
    apply: async ({ operationId, idempotencyKey }) => {
      const before = applied.get(idempotencyKey);
      if (before) return { ...before, replayed: true };
      const results = (prepared.get(operationId) ?? []).map(({ item, before: seen, change }) => {
        const [[key, next] = ['', undefined]] = Object.entries(change);
        const isFresh = item[key as keyof Listing] === seen;
        if (isFresh) Object.assign(item, { [key]: next });
        return { id: item.id, name: item.name, outcome: isFresh ? 'SUCCESS' : 'CONFLICT' };
      });
      const conflicts = results.filter(({ outcome }) => outcome === 'CONFLICT').length;
      const result = {
        complete: conflicts === 0,
        summary: { succeeded: results.length - conflicts, skipped: 0, conflicts, failed: 0 },
        results,
      };
      applied.set(idempotencyKey, result);
      return result;
    },
  };
}
