import type { AppStackParams } from '../../../desk-kit/appStackParams';

const TAB_LABELS = {
  ALL: 'All',
  EXCEPTIONS: 'Exceptions',
  NEW: 'New',
  PREPARING: 'Preparing',
  PICKUP: 'Ready / pickup',
  DELIVERY: 'Delivery',
  REFUNDS: 'Refund requests',
  DISPUTES: 'Disputes',
  DONE: 'Done',
  CANCELLED: 'Cancelled',
};

export type OrderTab = keyof typeof TAB_LABELS;
export type OrderSort = 'newest' | 'oldest';
export type OrderViewKey = 'ALL' | 'RETAIL' | 'FOOD' | 'POS';

/** Everything but the page that decides which orders the queue shows. */
export interface OrderFilters {
  view: OrderViewKey;
  tab: OrderTab;
  sort: OrderSort;
  /** What is searched for; empty for all. */
  term: string;
}

interface OrderView {
  label: string;
  /** Where the view begins. */
  start: { tab: OrderTab; sort: OrderSort };
  note?: string;
  /** The tabs that have another name here. */
  tabs?: Partial<Record<OrderTab, string>>;
}

export const ORDER_VIEWS: Record<OrderViewKey, OrderView> = {
  ALL: { label: 'All orders', start: { tab: 'ALL', sort: 'newest' } },
  RETAIL: {
    label: 'Retail goods',
    start: { tab: 'EXCEPTIONS', sort: 'oldest' },
    note: 'Customer orders containing retail goods. Order problems, refunds and complaints first. Orders without a saved retail classification remain in All orders.',
    tabs: {
      EXCEPTIONS: 'Order problems',
      PREPARING: 'Getting ready',
      PICKUP: 'Collecting',
      DELIVERY: 'On the way',
      REFUNDS: 'Refunds',
      DISPUTES: 'Complaints',
    },
  },
  FOOD: {
    label: 'Food orders',
    start: { tab: 'EXCEPTIONS', sort: 'oldest' },
    note: 'Food orders needing attention first. Older orders without a saved food classification remain in All orders.',
    tabs: {
      EXCEPTIONS: 'Needs help',
      PREPARING: 'Cooking',
      PICKUP: 'Collection',
      REFUNDS: 'Refunds',
      DISPUTES: 'Complaints',
    },
  },
  POS: {
    label: 'POS sales',
    start: { tab: 'ALL', sort: 'newest' },
    note: 'Merchant till sales, including restaurant POS. Current POS policy is cash only.',
  },
};

export const VIEW_OPTIONS = Object.entries(ORDER_VIEWS).map(([key, { label }]) => ({
  value: key as OrderViewKey,
  label,
}));

export const SORT_OPTIONS: { value: OrderSort; label: string }[] = [
  { value: 'newest', label: 'Newest first' },
  { value: 'oldest', label: 'Oldest first' },
];

const isKeyOf = <Table extends object>(table: Table, key?: string): key is keyof Table & string =>
  key !== undefined && Object.hasOwn(table, key);

/** What an address asks for; where it says nothing that is known here, the view's own start holds. */
export function orderFilters(address: NonNullable<AppStackParams['OrderDesk']>): OrderFilters {
  const view = isKeyOf(ORDER_VIEWS, address.view) ? address.view : 'ALL';
  const { start } = ORDER_VIEWS[view];
  return {
    view,
    tab: isKeyOf(TAB_LABELS, address.tab) ? address.tab : start.tab,
    sort: SORT_OPTIONS.find(({ value }) => value === address.sort)?.value ?? start.sort,
    term: address.q ?? '',
  };
}

export const orderTabs = (view: OrderViewKey) =>
  Object.entries({ ...TAB_LABELS, ...ORDER_VIEWS[view].tabs }).map(([key, label]) => ({
    key: key as OrderTab,
    label,
  }));

/** How the service is asked for a view. */
export const orderViewQuery = (view: OrderViewKey) => ({
  retailOnly: view === 'RETAIL',
  foodOnly: view === 'FOOD',
  posOnly: view === 'POS',
});
