/*
 * Pins the wait at its edges: negative and fractional attempts, the cap, and a huge attempt.
 */
import { nextBackoffDelayMs } from './retryBackoff';

test.each([
  [-1, 0, 2000],
  [0, 0.9999, 3999],
  [1.7, 0, 4000],
  [7, 0, 256_000],
  [8, 0, 300_000],
  [5000, 0.9999, 301_999],
])('attempt %d with chance %d waits %d ms', (attempt, chance, delay) => {
  expect(nextBackoffDelayMs(attempt, { random: () => chance })).toBe(delay);
});
