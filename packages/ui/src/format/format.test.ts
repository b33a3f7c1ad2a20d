import { formatDate, formatDateTime, formatNumber, formatTime, formatUgx } from './format';

test.each([
  ['1000.00', 'UGX 1,000'],
  [' 1000.50 ', 'UGX 1,000.5'],
  [1234567.891, 'UGX 1,234,567.89'],
  ['-2500.005', 'UGX -2,500.01'],
  ['1.5e3', 'UGX 1,500'],
  ['', 'UGX 0'],
  [-0, 'UGX 0'],
  [-0.001, 'UGX 0'],
  [-0.01, 'UGX -0.01'],
  [null, '—'],
  [undefined, '—'],
  ['1,000', '1,000'],
  ['0x10', '0x10'],
  ['Infinity', 'Infinity'],
  [' UGX 5', ' UGX 5'],
  [Number.NaN, 'NaN'],
])('the amount %j is shown as %j', (amount, shown) => {
  expect(formatUgx(amount)).toBe(shown);
});

test('a count has no currency', () => {
  expect(formatNumber('1234.5')).toBe('1,234.5');
  expect(formatNumber('many')).toBe('many');
});

test('times are shown in the zone of the device', () => {
  const morning = new Date(2026, 2, 5, 9, 5);
  expect(formatDate(morning)).toBe('5 Mar 2026');
  expect(formatTime(morning.toISOString())).toBe('09:05');
  expect(formatTime('2026-03-05T09:05:00')).toBe('09:05');
  expect(formatDateTime(morning.getTime())).toBe('5 Mar 2026, 09:05');
});

test.each([undefined, null, '', 'hello 5', '2026-13-01', Number.NaN])('%p is no time', (time) => {
  expect([formatDate(time), formatTime(time), formatDateTime(time)]).toEqual(['—', '—', '—']);
});
