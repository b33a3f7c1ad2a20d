/*
 * Seeds the promotions that the platform runs, one for each situation from draft to cancelled,
 * with their dates as distances from today.
 */
import type { PlatformEvent } from '../../../operations-app/api/promotions/platformEvents';

/**
 * Everything from the API type is optional, so a draft can do with a name, a state and its days.
 */
export interface EventSeed extends Partial<PlatformEvent> {
  name: string;
  state: string;
  /** Days from today. */
  from: number;
  /**
   * Not before `from`; both are negative for a past event. The flash sale, from -1 to 1, spans
   * yesterday to tomorrow.
   */
  to: number;
  /** How many stores' products were offered. */
  offers?: number;
}

export const PLATFORM_EVENTS: EventSeed[] = [
  { name: 'Back to school', state: 'DRAFT', from: 14, to: 28 },
  {
    name: 'New Year market',
    state: 'OPEN',
    from: 3,
    to: 12,
    offers: 58,
    funding: 'CO_FUNDED',
    minimum_discount_percent: '10',
    vemora_share_percent: '40',
    subsidy_budget: '9000000.00',
    category_ids: ['food-drinks', 'fashion'],
    budget_authorization_reason: 'Board decision of 2 December',
  },
  {
    name: 'Weekend flash sale',
    state: 'CLOSED',
    from: -1,
    to: 1,
    offers: 4,
    funding: 'VEMORA',
    minimum_discount_percent: '20',
    vemora_share_percent: '100',
    subsidy_budget: '50000.00',
    budget_authorization_reason: 'Trial with four stores',
  },
  {
    name: 'Independence Day deals',
    state: 'OPEN',
    from: -80,
    to: -76,
    offers: 3,
    funding: 'MERCHANT',
    minimum_discount_percent: '15',
  },
  { name: 'Easter baskets', state: 'CANCELLED', from: 90, to: 97 },
];
