import { refuse } from '../../refusal';
import type { Person } from '../../world/people';

/** The city whose prices a worker keeps; refuses those who keep none, or may only look. */
export function pricedCityOf({ profile: { cityPricing } }: Person, purpose = 'to read') {
  if (!cityPricing) return refuse(403, 'You keep the prices of no city.');
  if (purpose === 'to change' && !cityPricing.canManageRates) {
    return refuse(403, 'You can only look at the prices of this city.');
  }
  return cityPricing;
}
