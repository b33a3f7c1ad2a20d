import { formatDateTime } from '@vemora/ui';
import { formatValue, labelOf } from './formatValue';
import { isSensitiveKey } from './sensitiveKeys';

test.each([
  ['expectedVersion', 'Expected version'],
  ['first_response-minutes', 'First response minutes'],
  ['SLA', 'Sla'],
  ['__', '__'],
])('%s is labelled "%s"', (key, label) => {
  expect(labelOf(key)).toBe(label);
});

test.each([
  ['phone_hint accessToken pickup_pin user-pin PIN pickupPin api_key', true],
  ['pin_code pinValue pin_hash pin_digits pincode sender_pin_text', true],
  ['shipping pinned opinions pin_attempts pinAttemptCount confirmed_by_pin_at', false],
])('of the keys %s are sensitive: %s', (keys, sensitive) => {
  const unexpected = keys.split(' ').filter((key) => isSensitiveKey(key) !== sensitive);
  expect(unexpected).toEqual([]);
});

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);
const LATE = '2025-03-03T10:15 rider arrived';
test.each<[unknown, string]>([
  [null, 'Not recorded'],
  ['', 'Not recorded'],
  [0, '0'],
  [2.34567, '2.346'],
  [2.5, '2.5'],
  [false, 'No'],
  [[], 'None'],
  [numbers(20), numbers(20).join(', ')],
  [numbers(25), `${numbers(20).join(', ')} and 5 more`],
  ['PENDING_APPROVAL', 'Pending approval'],
  ['MTN', 'Mtn'],
  ['A', 'A'],
  ['2025-03-03', '2025-03-03'],
  ['2025-03-03T10:15:30.500Z', formatDateTime('2025-03-03T10:15:30.500Z')],
  ['2025-03-03T10:15', formatDateTime('2025-03-03T10:15')],
  [LATE, LATE],
  ['2025-13-03T10:15Z', '2025-13-03T10:15Z'],
  [{ token: 'secret' }, 'None'],
  [{ cityId: 'KLA', pin: 1234, wards: ['a'], more: {} }, 'City id: Kla · Wards: … · More: …'],
  [
    Object.fromEntries(numbers(9).map((n) => [`n${n}`, n])),
    numbers(8)
      .map((n) => `N${n}: ${n}`)
      .join(' · '),
  ],
])('%j reads "%s"', (value, text) => {
  expect(formatValue(value)).toBe(text);
});
