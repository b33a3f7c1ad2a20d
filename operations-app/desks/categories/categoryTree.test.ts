import type { CategoryListRow } from '../../api/categories/categories';
import { categoryTree, expandedRows, foundRows, rateInForce, type Sort } from './categoryTree';
import type { Rates } from './rates';

const row = (category_id: string, parent_id: string | null, is_canonical = false) =>
  ({ category_id, parent_id, name: category_id, is_canonical }) as CategoryListRow;

const ROWS = [
  row('zebra', null, true),
  row('apples', null),
  row('mats', null, true),
  row('red', 'apples'),
  row('green', 'apples'),
  row('sour', 'green'),
  row('orphan', 'gone'),
  row('round', 'circle'),
  row('circle', 'round'),
];
const RATES: Rates = new Map([
  ['apples', { commission_rate: '0.08000', scope: 'GLOBAL' }],
  ['red', { commission_rate: 0, scope: 'CITY' }],
  ['mats', { commission_rate: '0.025', scope: 'CITY' }],
]);
const tree = (sort: Sort = 'NAME') => categoryTree(ROWS, sort, RATES);

test.each<[Sort, string[]]>([
  ['NAME', ['mats', 'zebra', 'apples', 'green', 'sour', 'red']],
  // A rate of 0 stands before none at all.
  ['RATE', ['mats', 'zebra', 'apples', 'red', 'green', 'sour']],
])('by %s the master categories come first, and only expanded branches show', (sort, ids) => {
  const shown = expandedRows(tree(sort), new Set(['apples', 'green', 'red']));
  expect(shown.map(({ category }) => category.category_id)).toEqual(ids);
  expect(shown.find(({ category }) => category.category_id === 'sour')).toMatchObject({
    level: 2,
    children: 0,
    expanded: undefined,
  });
  expect(expandedRows(tree(sort), new Set())).toHaveLength(3);
});

test.each([
  ['red', '0%', 'healthy'],
  ['mats', '2.5%', 'healthy'],
  ['apples', '8% (all cities)', 'healthy'],
  ['sour', '8% (all cities) from apples', 'neutral'],
  ['zebra', 'None', 'neutral'],
  ['orphan', 'None', 'neutral'],
  ['circle', 'None', 'neutral'],
])('in "%s" the rate reads "%s"', (id, label, tone) => {
  const category = ROWS.find(({ category_id }) => category_id === id) as CategoryListRow;
  expect(rateInForce(tree(), RATES, category, 'None')).toEqual({ label, tone });
});

test('a search of two characters finds 60 rows at most, also those that the tree has lost', () => {
  expect(foundRows(tree(), ' a ')).toBeUndefined();
  expect(foundRows(tree(), ' SOU')).toMatchObject([
    { category: { name: 'sour' }, within: 'apples › green' },
  ]);
  expect(foundRows(tree(), 'orph')).toHaveLength(1);
  const many = Array.from({ length: 70 }, (_, place) => row(`part-${place}`, null));
  expect(foundRows(categoryTree(many, 'NAME', RATES), 'part')).toHaveLength(60);
});
