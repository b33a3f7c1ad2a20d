import { CITIES } from '../data/places';
import { refuse } from '../refusal';
import type { Person } from './people';

/** The city whose City Manager approves: the one that is named, else the worker's own. */
export function approvingCity({ profile }: Person, named = ''): string {
  const cityId = named.trim() || profile.cityPricing?.cityId || profile.scope?.cityId;
  if (!cityId) return refuse(400, 'Name the city whose City Manager approves.');
  return Object.hasOwn(CITIES, cityId) ? cityId : refuse(404, `There is no city "${cityId}".`);
}
