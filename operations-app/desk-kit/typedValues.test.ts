import { commaList, decimalRate, nonnegativeAmount } from './typedValues';

test('a comma list drops blanks and empty pieces', () => {
  expect(commaList(' B2C, b2b ,,C2C,')).toEqual(['B2C', 'b2b', 'C2C']);
  expect(commaList(' , ')).toEqual([]);
});

test.each([
  ['a rate', decimalRate, ['.5', '1', ' 0.00 '], ['1.01', '-0.1', '', '1.', '1e-1']],
  ['an amount', nonnegativeAmount, ['', '  ', '10', '0.50'], ['10.', '-1', '.5', '9'.repeat(400)]],
])('%s is told from other texts', (_what, accepts, valid, invalid) => {
  expect(valid.filter((text) => !accepts(text))).toEqual([]);
  expect(invalid.filter((text) => accepts(text))).toEqual([]);
});
