import { commaList, decimalRate, nonnegativeAmount, plainPhone, searchedFor } from './typedValues';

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

test.each([
  ['+256 772 100-001', '+256772100001'],
  ['\u202a0772 100\u2011001\u202c ', '0772100001'],
  [' Anne-Marie Auma ', 'Anne-Marie Auma'],
])('the phone number or name %j', (typed, sent) => {
  expect(plainPhone(typed)).toBe(sent);
});

test.each([
  [' #E-2001 ', 'E-2001'],
  ['Order VM-1006', 'VM-1006'],
  ['Order #7C0D1E2F', '7C0D1E2F'],
  ['order form', 'order form'],
])('who looks for %j means %j', (typed, wanted) => {
  expect(searchedFor(typed)).toBe(wanted);
});
