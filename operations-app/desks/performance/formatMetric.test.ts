import { formatMetric } from './formatMetric';

test.each([
  ['ratio', 0.1234, '12.3%'],
  ['ratio', 0, '0%'],
  ['ratio', 1, '100%'],
  ['hours', 3.5, '3.5 h'],
  ['orders', 31, '31'],
  ['ratio', null, '—'],
])('%s %s reads %s', (unit, value, text) => {
  const metric = { key: 'k', label: 'l', definition: 'd', unit, value };
  expect(formatMetric({ ...metric, available: true })).toBe(text);
  expect(formatMetric({ ...metric, available: false })).toBe('—');
});
