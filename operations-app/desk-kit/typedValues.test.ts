import {
  commaList,
  decimalRate,
  nonnegativeAmount,
  numberToSend,
  textToSend,
  typedNumber,
} from './typedValues';

test.each([
  ['', 'blank'],
  ['  ', 'blank'],
  ['0', 0],
  [' 12.50 ', 12.5],
  ['-3', -3],
  ['.5', 0.5],
  ['12,500', 'invalid'],
  ['0x10', 'invalid'],
  ['Infinity', 'invalid'],
  ['3O', 'invalid'],
])('"%s" is typed as a number: %s', (text, expected) => {
  expect(typedNumber(text)).toBe(expected);
});

test('on the wire, left out, null, empty and 0 stay apart', () => {
  const body = {
    leftOut: numberToSend('', undefined),
    cleared: numberToSend(' ', null),
    zero: numberToSend('', 0),
    typed: numberToSend('7', undefined),
    invalid: numberToSend('seven', undefined),
    noNote: textToSend('  '),
    emptyNote: textToSend(' ', ''),
    nullNote: textToSend('', null),
    note: textToSend(' late '),
  };
  expect(JSON.parse(JSON.stringify(body))).toEqual({
    cleared: null,
    zero: 0,
    typed: 7,
    invalid: null,
    emptyNote: '',
    nullNote: null,
    note: 'late',
  });
});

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
