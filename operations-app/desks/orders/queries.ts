import { queryOptions } from '@tanstack/react-query';
import { listCities, listCityWards } from '../../api/geography/geography';
import { listReopenRequests } from '../../api/orders/merchantReopening';
import { listOrderChats } from '../../api/orders/orderChats';
import { getOrderDesk, getOrderDetail, listOrdersByState } from '../../api/orders/orders';
import {
  getContactAttempts,
  getOrderPayments,
  getOrderTracking,
} from '../../api/orders/orderTracking';
import { type OrderFilters, orderViewQuery } from './queue/orderViews';
import { ASKED_AHEAD } from './shared/orderWorkspaceRead';

declare global {
  interface ReadFamilies {
    'address-area-cities': true;
    'address-area-wards': true;
    'merchant-reopen-requests': true;
    'ops-order-contacts': true;
    'ops-order-payments': true;
    'ops-order-tracking': true;
    'order-chats': true;
    'order-desk': true;
    'order-desk-submission': true;
    'order-detail': true;
    'order-workspace': true;
  }
}

const HALF_MINUTE = 30_000;

/** One page of the queue. */
export const orderDesk = ({ view, tab, sort, term }: OrderFilters, page: number) =>
  queryOptions({
    queryKey: ['order-desk', tab, term, sort, page, view],
    queryFn: () => getOrderDesk({ tab, sort, page, q: term, ...orderViewQuery(view) }),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: HALF_MINUTE,
    // Within a view and a search the tabs keep their counts while the next of them is being read.
    placeholderData: (last, lastRead) => {
      const [, , lastTerm, , , lastView] = lastRead?.queryKey ?? [];
      return lastTerm === term && lastView === view ? last : undefined;
    },
  });

export const orderChats = (orderId: string) =>
  queryOptions({
    queryKey: ['order-chats', orderId],
    queryFn: () => listOrderChats(orderId),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: HALF_MINUTE,
    staleTime: ASKED_AHEAD,
  });

// Not every worker may read these three, and trying again wouldn't change that.

export const orderPayments = (orderId: string) =>
  queryOptions({
    queryKey: ['ops-order-payments', orderId],
    queryFn: () => getOrderPayments(orderId),
    retry: false,
  });

export const orderTracking = (orderId: string) =>
  queryOptions({
    queryKey: ['ops-order-tracking', orderId],
    queryFn: () => getOrderTracking(orderId),
    retry: false,
  });

export const contactAttempts = (orderId: string) =>
  queryOptions({
    queryKey: ['ops-order-contacts', orderId],
    queryFn: () => getContactAttempts(orderId),
    retry: false,
  });

export const reopenRequests = queryOptions({
  queryKey: ['merchant-reopen-requests'],
  queryFn: listReopenRequests,
});

export const ordersInState = (state: string, page: number) =>
  queryOptions({
    queryKey: ['orders-by-state', state, page],
    queryFn: () => listOrdersByState(state, page),
  });

export const orderDetail = (orderId: string) =>
  queryOptions({
    queryKey: ['order-detail', orderId],
    queryFn: () => getOrderDetail(orderId),
  });

/** An order that was placed by hand, followed closely until it is seen to have gone through. */
export const submittedOrder = (orderId: string) =>
  queryOptions({
    queryKey: ['order-desk-submission', orderId],
    queryFn: () => getOrderDetail(orderId),
    refetchInterval: 5000,
  });

// These two are read again by the picker's own button.

export const areaCities = queryOptions({
  queryKey: ['address-area-cities'],
  queryFn: () => listCities(),
  retry: false,
});

export const areaWards = (cityId: string) =>
  queryOptions({
    queryKey: ['address-area-wards', cityId],
    queryFn: () => listCityWards(cityId),
    enabled: cityId !== '',
    retry: false,
  });
