import { AD_PLACEMENTS, AD_PRICES } from '../../../sandbox/src/data/advertising';
import type { AdPlacement, AdPrice } from '../../api/advertising/advertising';
import { homeEventWords, limitWords, priceScopeWords, priceWords } from './adWords';

const placement = (changes: Partial<AdPlacement>) => ({
  ...(AD_PLACEMENTS[0] as AdPlacement),
  placementCode: 'SHOP_SEARCH',
  frequencyCapPerDay: null,
  maxAds: 3,
  maxBoostPositions: 4,
  billingModels: ['CPC'],
  ...changes,
});

test.each<[Partial<AdPlacement>, string]>([
  [
    { placementCode: 'HOME_RECOMMENDATION_SHOP', frequencyCapPerDay: 2 },
    'Home: up to 3 sponsored cards for this placement. One advert after three organic items; multiple adverts rotate after two, at most 2 times per person per day. Charged as: CPC.',
  ],
  [
    { placementCode: 'HOME_RECOMMENDATION_SHOP' },
    'Home: up to 3 sponsored cards for this placement. One advert after three organic items; multiple adverts rotate after two. Charged as: CPC.',
  ],
  [
    { billingModels: ['CPC', 'CPM'] },
    'At most 3 advertisements per list, moved up at most 4 places. Charged as: CPC, CPM.',
  ],
])('the limits of a placement %#', (changes, words) => {
  expect(limitWords(placement(changes))).toBe(words);
});

test('a price says all that it is given, and no more', () => {
  const price: AdPrice = {
    ...(AD_PRICES[0] as AdPrice),
    minPrice: '100',
    maxPrice: '900',
    defaultPrice: null,
    createdBy: 'ceo',
    reason: 'Start',
  };
  expect(priceWords(price)).toBe('UGX 100 to 900 per click');
  expect(
    priceWords({
      ...price,
      unit: 'PACKAGE',
      defaultPrice: '150',
      durationDays: 7,
      packageCode: 'P',
    }),
  ).toBe('UGX 100 to 900 per package (charged UGX 150 with no bid) - 7 days - P');
  expect(priceScopeWords(price)).toBe('every product / every placement - set by ceo: Start');
  expect(priceScopeWords({ ...price, productCode: 'A', placementCode: 'B' })).toMatch(/^A \/ B -/);
});

test('events of the Home screen lose only their own beginning', () => {
  expect(homeEventWords('home_recommendation_card_opened')).toBe('card opened');
  expect(homeEventWords('orders_after_all')).toBe('orders after all');
});
