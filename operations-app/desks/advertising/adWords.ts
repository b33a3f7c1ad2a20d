import type {
  AdAuctionConfig,
  AdDesk,
  AdPlacement,
  AdPrice,
} from '../../api/advertising/advertising';
import { orDash } from '../../desk-kit/words';

type Analytics = AdDesk['analytics'];

export const verticalWords = (of: Analytics['byVertical'][number]): string =>
  `${of.vertical}: shown ${of.impressions}, tapped ${of.clicks} (${orDash(of.ctr)}%), spent ${of.spendText}, rejected ${of.invalidEvents}`;

export const assistantWords = (of: Analytics['assistant']): string =>
  `Vemora AI: retrieved ${of.candidatesRetrieved}, shown ${of.impressions}, tapped ${of.clicks} (${orDash(of.ctr)}%)`;

export const isOnHome = ({ placementCode }: AdPlacement): boolean =>
  placementCode.startsWith('HOME_RECOMMENDATION_');

/** How often adverts appear in a placement, and how they are charged. */
export function limitWords(placement: AdPlacement): string {
  const { maxAds, maxBoostPositions, frequencyCapPerDay, billingModels } = placement;
  const room = isOnHome(placement)
    ? `Home: up to ${maxAds} sponsored cards for this placement. One advert after three organic items; multiple adverts rotate after two`
    : `At most ${maxAds} advertisements per list, moved up at most ${maxBoostPositions} places`;
  const cap = frequencyCapPerDay ? `, at most ${frequencyCapPerDay} times per person per day` : '';
  return `${room}${cap}. Charged as: ${billingModels.join(', ')}.`;
}

export function priceWords(price: AdPrice): string {
  const { currency, minPrice, maxPrice, unit, defaultPrice, durationDays, packageCode } = price;
  return [
    `${currency} ${minPrice} to ${maxPrice} per ${unit.toLowerCase()}`,
    defaultPrice && ` (charged ${currency} ${defaultPrice} with no bid)`,
    durationDays && ` - ${durationDays} days`,
    packageCode && ` - ${packageCode}`,
  ]
    .filter(Boolean)
    .join('');
}

export const priceScopeWords = ({ productCode, placementCode, createdBy, reason }: AdPrice) =>
  `${productCode ?? 'every product'} / ${placementCode ?? 'every placement'} - set by ${orDash(createdBy)}: ${orDash(reason)}`;

/** "home_recommendation_card_opened" is "card opened". */
export const homeEventWords = (event: string): string =>
  event.replace('home_recommendation_', '').replaceAll('_', ' ');

export const modelWords = (of: AdAuctionConfig): string =>
  `${of.method} - bid ${of.bidWeight}, relevance ${of.relevanceWeight}, quality ${of.qualityWeight}, floor ${of.minRelevance}`;
