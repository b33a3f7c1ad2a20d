import { queryOptions } from '@tanstack/react-query';
import { getQuoteSettings } from '../../api/shipping/deliveryQuotes';
import { listHandlingRules } from '../../api/shipping/handlingRules';
import { getRestaurantPackaging } from '../../api/shipping/restaurantPackaging';
import { getShippingCoverage, listDefaultsRuns } from '../../api/shipping/shippingDefaults';
import { getShippingPolicy, listShippingGaps } from '../../api/shipping/shippingPolicy';
import { listShippingReview } from '../../api/shipping/shippingReview';

declare global {
  interface ReadFamilies {
    'shipping-policy': true;
    'measurement-profiles': true;
    'shipping-defaults-coverage': true;
    'shipping-defaults-runs': true;
    'shipping-gaps': true;
    'shipping-review': true;
    'handling-rules': true;
    'delivery-quote-settings': true;
    'restaurant-packaging': true;
  }
}

/** @param categoryId Empty for the global policy. */
export const shippingPolicy = (categoryId: string) =>
  queryOptions({
    queryKey: ['shipping-policy', categoryId],
    queryFn: () => getShippingPolicy(categoryId),
  });

export const shippingCoverage = queryOptions({
  queryKey: ['shipping-defaults-coverage'],
  queryFn: getShippingCoverage,
});

export const defaultsRuns = queryOptions({
  queryKey: ['shipping-defaults-runs'],
  queryFn: listDefaultsRuns,
});

export const shippingGaps = queryOptions({
  queryKey: ['shipping-gaps'],
  queryFn: listShippingGaps,
});

/** @param decision What the listings wait for. */
export const shippingReview = (decision: string) =>
  queryOptions({
    queryKey: ['shipping-review', decision],
    queryFn: () => listShippingReview(decision),
  });

export const handlingRules = queryOptions({
  queryKey: ['handling-rules'],
  queryFn: listHandlingRules,
});

export const quoteSettings = queryOptions({
  queryKey: ['delivery-quote-settings'],
  queryFn: getQuoteSettings,
});

export const restaurantPackaging = (categoryId: string) =>
  queryOptions({
    queryKey: ['restaurant-packaging', categoryId],
    queryFn: () => getRestaurantPackaging(categoryId),
  });
