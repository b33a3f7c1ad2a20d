import { type DeskLink, type DeskPlace, followLink, openingPlace } from './deskPlace';

const summary = ({ filters: { view, tab, sort }, page, selected = 'none' }: DeskPlace) =>
  `${view} ${tab} ${sort} ${page} ${selected}`;

test.each<[opened: string, link: DeskLink, place: string]>([
  ['plainly', {}, 'ALL ALL newest 1 none'],
  ['on food', { view: 'FOOD' }, 'FOOD EXCEPTIONS oldest 1 none'],
  ['on an order of the food view', { view: 'FOOD', orderId: 'a' }, 'ALL ALL newest 1 a'],
  ['on a tab', { tab: 'REFUNDS' }, 'ALL REFUNDS newest 1 none'],
  ['on a tab of the food view', { tab: 'REFUNDS', view: 'FOOD' }, 'ALL REFUNDS oldest 1 none'],
  ['on an order of a tab', { tab: 'DONE', orderId: 'a' }, 'ALL DONE newest 1 a'],
  ['on things that are not there', { tab: 'toString', view: 'POS' }, 'ALL ALL newest 1 none'],
])('the desk opened %s', (_opened, link, place) => {
  expect(summary(openingPlace(link))).toBe(place);
});

const CHOSEN: DeskPlace = {
  filters: { view: 'FOOD', tab: 'DELIVERY', sort: 'oldest', term: 'rose' },
  page: 3,
  selected: 'chosen',
};

test.each<[to: string, link: DeskLink, place: string]>([
  ['an order keeps tab and page', { orderId: 'a' }, 'ALL DELIVERY oldest 3 a'],
  ['a tab closes the open order', { tab: 'NEW' }, 'ALL NEW oldest 1 none'],
  ['food', { view: 'FOOD' }, 'FOOD EXCEPTIONS oldest 1 none'],
  ['nothing leaves everything', {}, 'FOOD DELIVERY oldest 3 chosen'],
])('a link from elsewhere to %s', (_to, link, place) => {
  const there = followLink(CHOSEN, link);
  expect(summary(there)).toBe(place);
  expect(there.filters.term).toBe('rose');
});
