import { isStillSo } from './began';

test.each([
  [{ id: 'a', age_ms: 5, rows: [{ location_age_ms: 1 }] }, true],
  [{ id: 'a', generated_at: 'later', rows: [{}] }, true],
  [{ id: 'a', rows: [{ min_age: 1 }] }, false],
  [{ id: 'b', rows: [{}] }, false],
])('%j is still so: %s', (now, still) => {
  expect(isStillSo({ id: 'a', age_ms: 3, generated_at: 'now', rows: [{}] }, now)).toBe(still);
});
