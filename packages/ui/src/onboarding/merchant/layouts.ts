import {
  individualFarmOnly,
  locationsOf,
  type MerchantRegistrationDraft,
  restaurantOnly,
  retailOnly,
} from './draft/draft';
import { stepTitle } from './draft/steps';

/** How the applicant is asked. Those who do one simple thing are asked less, in words of their own. */
export type Layout = 'restaurant' | 'farm' | 'shop' | 'general';

export function layoutOf(draft: MerchantRegistrationDraft): Layout {
  if (restaurantOnly(draft)) return 'restaurant';
  if (individualFarmOnly(draft)) return 'farm';
  return retailOnly(draft) && locationsOf(draft).length === 1 ? 'shop' : 'general';
}

const LAST = 'Send to Vemora';
const MONEY = 'How will you receive money?';

/** The titles of the steps, in their order. */
const TITLES: Record<Layout, readonly string[]> = {
  restaurant: ['Your restaurant', LAST, 'Where do you cook?', MONEY, LAST],
  farm: ['Your farm', LAST, 'Where is your farm?', MONEY, LAST],
  shop: ['Your business', 'What do you sell?', 'Where is your shop?', MONEY, LAST],
  general: stepTitle,
};

export const titleOf = (step: number, layout: Layout) => TITLES[layout][step - 1];

export function nextLabel(step: number, layout: Layout, status: string): string {
  if (step < 5) return 'Continue';
  if (status === 'MORE_INFORMATION_REQUIRED') return 'Submit again';
  return layout === 'restaurant' || layout === 'shop' ? LAST : 'Submit application';
}
