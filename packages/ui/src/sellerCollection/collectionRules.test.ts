import { layoutOf, offsetWithin, pagesOf } from './browsing';
import { sentValue, typedValue } from './bulk/changeValue';
import type { CollectionItem } from './collectionRecords';
import { detailLine, packPrice, priceText, stockText } from './itemTexts';
import { storeCategoryColumns } from './StoreCategoryGrid';
import { statusTone } from './statusTone';

test.each([
  ['price', '12,500', '12500'],
  ['price', '1500.50', '1500'],
  ['number', '2.5', '2'],
  ['percent', '-7.5%', '-7.5'],
  ['percent', '7,5', '7.5'],
  ['percent', '10-', ''],
  ['choice', 'A.B', 'A.B'],
])('a %s typed as %s goes out as %s', (value, text, sent) => {
  // Letter by letter, each on what the field kept of the ones before.
  const kept = [...text].reduce((typed, letter) => typedValue({ value }, typed + letter), '');
  expect(sentValue({ value }, kept)).toBe(sent);
  expect(sentValue({ value }, typedValue({ value }, text))).toBe(sent);
});

const item = (more: Partial<CollectionItem>): CollectionItem => ({ id: 'a', name: 'A', ...more });

test.each([
  [{ availableSellingUnits: 1, tradeUnit: 'BOX' }, '1 box left'],
  [{ availableSellingUnits: 3, tradeUnit: 'BOX' }, '3 boxes left'],
  [{ availableSellingUnits: 3, tradeUnit: 'KG' }, '3 kg left'],
  [{ availableSellingUnits: 2 }, '2 stock items left'],
  [{ availableSellingUnits: 0 }, 'Sold out'],
  [{ availableSellingUnits: null }, 'Stock not known'],
])('the stock of %p: %s', (stock, text) => {
  expect(stockText(item(stock))).toBe(text);
});

test('a listing is told by what is known of it', () => {
  const vehicle = { make: 'Toyota', model: null, year: 2014 };
  expect(detailLine(item({ vehicle, kind: 'USED_CAR', location: 'Kampala' }))).toBe(
    'Toyota 2014 · Kampala',
  );
  expect(detailLine(item({ kind: 'USED_CAR', areaSqm: 12000, moq: 5, tradeUnit: 'BIG_BOX' }))).toBe(
    'used car · 12,000 m² · MOQ 5 big box',
  );
  expect([undefined, '', 0, '0'].map((price) => priceText(item({ price })))).toEqual([
    'No price',
    'No price',
    'No price',
    'UGX 0',
  ]);
  expect([5, null].map((price) => packPrice(item({ price, tradeUnit: 'BOX' })))).toEqual([
    'UGX 5 / box',
    'No price',
  ]);
  expect(['ON_SALE', 'RESERVED', 'SUSPENDED', 'constructor', null].map(statusTone)).toEqual([
    'success',
    'warning',
    'alert',
    'neutral',
    'neutral',
  ]);
});

test.each([
  [48, 48, 24],
  [48, 49, 48],
  [24, 0, 0],
  [0, 0, 0],
])('at %i of %i listings, the page begins at %i', (offset, total, shown) => {
  expect(offsetWithin(offset, total)).toBe(shown);
  expect(pagesOf(total)).toBeGreaterThan(shown / 24);
});

const tiles = [{ id: 'a', name: 'A', count: 10 }];
const whole = { search: ' ', status: 'all', showsAll: false };
const STORE = { contextKey: 'STORE', isSimple: false, isChoosing: false };
const SIMPLE = { contextKey: 'OFFERS', isSimple: true, isChoosing: false };

test.each([
  ['a store', STORE, whole, 12, [true, true, true]],
  ['a store, with everything', STORE, { ...whole, showsAll: true }, 12, [true, false, true]],
  ['a store, searched', STORE, { ...whole, search: 'a' }, 12, [true, false, false]],
  ['a menu', { ...STORE, contextKey: 'MENU' }, whole, 10, [true, false, false]],
  ['simple', SIMPLE, whole, 10, [true, true, true]],
  ['simple, with listings outside', SIMPLE, whole, 12, [true, false, false]],
  ['simple, with everything', SIMPLE, { ...whole, showsAll: true }, 10, [false, false, true]],
  ['simple, choosing', { ...SIMPLE, isChoosing: true }, whole, 10, [false, false, false]],
])('categories, only these, and the switch: %s', (_name, kind, place, total, expected) => {
  const { hasTiles, onlyTiles, maySwitch } = layoutOf({ tiles, total }, place, kind);
  expect([hasTiles, onlyTiles, maySwitch]).toEqual(expected);
});

test.each([
  [599, 1, 3],
  [600, 1.3, 5],
  [1023, undefined, 5],
  [1024, 1, 6],
  [1440, 1, 8],
  [1440, 1.31, 4],
  [599, 1.31, 2],
])('a window %i wide with letters %p times as large has %i columns', (width, scale, columns) => {
  expect(storeCategoryColumns(width, scale)).toBe(columns);
});
