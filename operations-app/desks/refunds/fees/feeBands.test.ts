import { coversAllAmounts, validateFeeBands } from './feeBands';

/** Bands as "from-upTo:fee", separated by blanks. */
const typed = (text: string) =>
  text.split(' ').map((band) => {
    const [range = '', fee = ''] = band.split(':');
    const [min = '', max = ''] = range.split('-');
    return { min, max, fee };
  });

const OVERLAP = 'Bands overlap: only the last band may be open-ended';
const unreadable = (field: string) =>
  `${field} must be a non-negative amount with at most 2 decimals`;

test.each<[string, ...string[]]>([
  ['0-1000:10 1001-:20', 'Gap between bands: nothing covers 1000.01 to 1000.99'],
  ['0-1000:10 1000-:20', OVERLAP],
  ['0-:10 1000-:20', OVERLAP],
  [
    '500-400:10',
    'The first band must start at 0 so every refund amount is covered',
    'A band ends below where it starts (500)',
  ],
  [
    '0-1,000:10.123 -x:',
    ...['Band 1 "up to"', 'Band 1 fee'].map(unreadable),
    ...['Band 2 "from"', 'Band 2 "up to"', 'Band 2 fee'].map(unreadable),
  ],
  [Array(51).fill('x-:').join(' '), 'Enter between 1 and 50 bands'],
])('%s is refused', (bands, ...errors) => {
  expect(validateFeeBands(typed(bands))).toEqual({ errors, bands: [] });
});

test('bands are sent lowest first, to the cent, and the open end is left out', () => {
  const { errors, bands } = validateFeeBands(typed('1000.01-:20 0-0:5 0.01-1000:10.5'));
  expect(errors).toEqual([]);
  expect(bands).toStrictEqual([
    { minAmount: 0, maxAmount: 0, fee: 5 },
    { minAmount: 0.01, maxAmount: 1000, fee: 10.5 },
    { minAmount: 1000.01, fee: 20 },
  ]);
  expect(coversAllAmounts(bands)).toBe(true);
  expect(coversAllAmounts(validateFeeBands(typed('0-900:5')).bands)).toBe(false);
  expect(coversAllAmounts([])).toBe(false);
});
