import { queryOptions } from '@tanstack/react-query';
import { getCatalogue } from '../../api/catalogue/catalogue';
import {
  getPaidPlacement,
  getPlacementEligibility,
  listPaidPlacements,
  listPlacementRateCards,
} from '../../api/promotions/paidPlacements';
import { listEventOffers, listPlatformEvents } from '../../api/promotions/platformEvents';

declare global {
  interface ReadFamilies {
    'paid-placements': true;
    'paid-placement': true;
    'placement-rate-cards': true;
    'placement-eligibility': true;
    'ops-platform-events': true;
    'ops-platform-event-categories': true;
    'ops-platform-enrollments': true;
  }
}

/** @param status Empty for all of them. */
export const paidPlacements = (status: string) =>
  queryOptions({
    queryKey: ['paid-placements', status],
    queryFn: () => listPaidPlacements(status || undefined),
  });

export const placementRecord = (placementId: string) =>
  queryOptions({
    queryKey: ['paid-placement', placementId],
    queryFn: () => getPaidPlacement(placementId),
  });

export const placementRateCards = queryOptions({
  queryKey: ['placement-rate-cards'],
  queryFn: listPlacementRateCards,
});

export const placementEligibility = queryOptions({
  queryKey: ['placement-eligibility'],
  queryFn: getPlacementEligibility,
});

export const platformEvents = queryOptions({
  queryKey: ['ops-platform-events'],
  queryFn: listPlatformEvents,
  meta: { oldAnswer: 'goes when failed' },
  retry: false,
});

/** What an event can be narrowed to. */
export const eventCategories = queryOptions({
  queryKey: ['ops-platform-event-categories'],
  queryFn: async () => (await getCatalogue()).nodes,
  retry: false,
});

export const eventOffers = (campaignId: string, offset: number) =>
  queryOptions({
    queryKey: ['ops-platform-enrollments', campaignId, offset],
    queryFn: () => listEventOffers(campaignId, offset),
    meta: { oldAnswer: 'goes when failed' },
    retry: false,
  });
