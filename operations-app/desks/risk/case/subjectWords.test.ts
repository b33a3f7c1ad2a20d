import { deliveryLine } from './subjectWords';

const STALE = ' (stale - could be network, device or battery)';

test.each([
  [{ location_updated_at: 'now', location_age_ms: 300_000 }, 'updated 5 min ago'],
  [{ location_updated_at: 'now', location_age_ms: 301_000 }, `updated 5 min ago${STALE}`],
  [{ location_updated_at: 'now' }, 'updated 0 min ago'],
  [{ location_age_ms: 900_000 }, 'no fix recorded'],
])('a position %j reads "%s"', (position, words) => {
  expect(deliveryLine({ on_shift: false, ...position })).toBe(`Off shift · GPS ${words}`);
});
