import { type BandRow, withNextBand } from './bandSchedules';

const row = (min: string, max: string): BandRow => ({ min, max, fee: '5', active: 'no' });

test.each([
  ['an open end closes 10 above its start', row('100', ''), '110'],
  ['also where it starts nowhere', row('', ' '), '10'],
  ['a limit stays', row('100', '250'), '250'],
])('%s', (_name, last, end) => {
  expect(withNextBand([row('0', '100'), last])).toEqual([
    row('0', '100'),
    { ...last, max: end },
    { min: end, max: '', fee: '', active: 'yes' },
  ]);
});
