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

/** Where a link leads from a place; what it doesn't speak of stays as the worker chose it. */
export function followLink(from: DeskPlace, { tab, orderId, view }: DeskLink): DeskPlace {
  const { filters, page } = from;
  if (isOrderTab(tab)) {
    return { filters: { ...filters, view: 'ALL', tab }, page: 1, selected: orderId };
  }
  if (orderId) return { filters: { ...filters, view: 'ALL' }, page, selected: orderId };
  if (view === 'FOOD' && !tab) return { filters: { ...filters, ...FOOD }, page: 1 };
  return from;
}

/** Where a link leads when the desk is opened with it. */
export function openingPlace(link: DeskLink): DeskPlace {
  const food = link.view === 'FOOD' && !link.orderId;
  const start = food ? { ...START, filters: { ...START.filters, ...FOOD } } : START;
  return followLink(start, link);
}
