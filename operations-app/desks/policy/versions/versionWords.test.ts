import { percentOf } from './versionWords';

test.each([
  ['0.07', 7],
  ['.25', 25],
  ['0.10000', 10],
  ['0.145', 14.5],
  [' 1 ', 100],
  ['0', 0],
])('%s reads as %d percent', (fraction, percent) => {
  expect(percentOf(fraction)).toBe(percent);
});
