import { nextSort, type SortValue, sortRows } from './tableSort';

const rowsOf = (...values: SortValue[]) => values.map((value, place) => ({ value, place }));
const column = { key: 'value', sortValue: (row: { value: SortValue }) => row.value };

test.each<[string, SortValue[], number[], number[]]>([
  ['numbers by value', [10, 9, 100], [1, 0, 2], [2, 0, 1]],
  ['texts by character code', ['b', 'Z', 'a'], [1, 2, 0], [0, 2, 1]],
  ['equal values in their given order', [1, 0, 1, 0], [1, 3, 0, 2], [0, 2, 1, 3]],
  [
    'missing values last',
    [3, undefined, 1, null, Number.NaN, 2],
    [2, 5, 0, 1, 3, 4],
    [0, 5, 2, 1, 3, 4],
  ],
])('sorts %s', (_case, values, ascending, descending) => {
  const rows = rowsOf(...values);
  const order = (down: boolean) =>
    sortRows(rows, [column], { column: 'value', descending: down }).map((row) => row.place);
  expect(order(false)).toEqual(ascending);
  expect(order(true)).toEqual(descending);
  expect(rows.map((row) => row.place)).toEqual(values.map((_value, place) => place));
});

test('a sort whose column has gone, or can no longer be sorted by, changes nothing', () => {
  const rows = rowsOf(2, 1);
  const sort = { column: 'value', descending: false };
  expect(sortRows(rows, [], sort)).toEqual(rows);
  expect(sortRows(rows, [{ key: 'value' }], sort)).toEqual(rows);
});

test('taps on headers', () => {
  const first = nextSort(undefined, 'day');
  const second = nextSort(first, 'day');
  expect([first, second, nextSort(second, 'day'), nextSort(second, 'sum')]).toEqual([
    { column: 'day', descending: false },
    { column: 'day', descending: true },
    { column: 'day', descending: false },
    { column: 'sum', descending: false },
  ]);
});
