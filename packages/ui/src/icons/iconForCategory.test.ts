import { iconForCategory } from './iconForCategory';

test.each([
  ['Restaurants', 'restaurant'],
  ['General merchant', 'store'],
  ['General merchandise', 'tag'],
  ['Kids Fashion', 'category-fashion'],
  ['Pet food', 'category-food'],
  ['Pet supplies', 'category-agro'],
  ['Carpet', 'category-auto'],
  ['Trumpet', 'category-agro'],
  ['Pets', 'tag'],
  ['Stationery', 'category-books'],
  ['Veterinary', 'category-agro'],
  ['', 'tag'],
])('%s takes the icon %s', (category, icon) => {
  expect(iconForCategory(category)).toBe(icon);
});
