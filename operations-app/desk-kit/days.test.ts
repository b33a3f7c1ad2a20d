import { kampalaPeriod, validDay, validRange } from './days';

const withinDays = (most?: number) => (range: string) => {
  const [from = '', to = ''] = range.split(' ');
  return validRange(from, to, most);
};

test.each([
  ['a day', validDay, ['2024-02-29'], ['2023-02-29', '2024-02-30', '2024-13-01', '2024-2-1', '']],
  ['a range', withinDays(), ['2020-01-01 2024-12-31'], ['2024-01-02 2024-01-01', '2024-01-01 x']],
  ['a one-day range', withinDays(1), ['2024-01-01 2024-01-01'], ['2024-01-01 2024-01-02']],
  ['a year', withinDays(366), ['2024-01-01 2024-12-31'], ['2024-01-01 2025-01-01']],
])('%s is told from other texts', (_what, accepts, valid, invalid) => {
  expect(valid.filter((text) => !accepts(text))).toEqual([]);
  expect(invalid.filter((text) => accepts(text))).toEqual([]);
});

test('a period ends with today in Kampala, where the new year comes three hours early', () => {
  const newYearsEve = Date.UTC(2025, 11, 31, 22, 30);
  expect(kampalaPeriod(7, newYearsEve)).toEqual({ from: '2025-12-26', to: '2026-01-01' });
  expect(kampalaPeriod(1, newYearsEve)).toEqual({ from: '2026-01-01', to: '2026-01-01' });
});
