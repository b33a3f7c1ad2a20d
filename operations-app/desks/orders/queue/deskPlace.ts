import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { isOrderTab, ORDER_VIEWS, type OrderFilters } from './orderViews';

/** What the desk is opened with. */
export type DeskLink = NonNullable<AppStackParams['OrderDesk']>;

/** Where a worker is on the desk. */
export interface DeskPlace {
  filters: OrderFilters;
  page: number;
  /** The id of the order that is open. */
  selected?: string;
}

const START: DeskPlace = {
  filters: { view: 'ALL', ...ORDER_VIEWS.ALL.start, term: '' },
  page: 1,
};
const FOOD: Partial<OrderFilters> = { view: 'FOOD', ...ORDER_VIEWS.FOOD.start };

/**
 * Where a link leads from a place. Of a link that differs from the last one only the new parts
 * count, so that what the worker has chosen since stays; the same link again counts whole.
 */
export function followLink(from: DeskPlace, link: DeskLink, last: DeskLink = {}): DeskPlace {
  const isNew = (...parts: (keyof DeskLink)[]) => parts.some((part) => link[part] !== last[part]);
  const again = !isNew('tab', 'orderId', 'view');
  const { tab, orderId, view } = link;

  let { filters, page, selected } = from;
  if (isOrderTab(tab) && (again || isNew('tab'))) {
    filters = { ...filters, view: 'ALL', tab };
    page = 1;
    selected = undefined;
  }
  if (orderId && (again || isNew('orderId', 'tab'))) {
    filters = { ...filters, view: 'ALL' };
    selected = orderId;
  }
  if (view === 'FOOD' && !orderId && !tab && (again || isNew('view', 'orderId', 'tab'))) {
    filters = { ...filters, ...FOOD };
    page = 1;
    selected = undefined;
  }
  return { filters, page, selected };
}

/** Where a link leads when the desk is opened with it. */
export function openingPlace(link: DeskLink): DeskPlace {
  const food = link.view === 'FOOD' && !link.orderId;
  const start = food ? { ...START, filters: { ...START.filters, ...FOOD } } : START;
  return followLink(start, link);
}
