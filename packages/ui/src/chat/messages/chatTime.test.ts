import { formatChatDay, formatChatTime } from './chatTime';

/** A Thursday, in the device's own time. */
const NOW = new Date(2026, 2, 5, 0, 30);
const at = (...parts: [number, number, number, number?, number?]) => new Date(...parts);

test.each([
  [at(2026, 2, 5, 0, 5), /^\d\d:05/, 'Today'],
  [at(2026, 2, 4, 23, 59), 'Yesterday', 'Yesterday'],
  [at(2026, 2, 2, 12), 'Monday', /Monday.*March|March.*Monday/],
  [at(2026, 1, 26, 0, 30), /Feb/, /Thursday/],
  [at(2025, 11, 31), /2025/, /2025/],
  [at(2026, 2, 6), /Mar/, /Friday/],
  ['soon', '', ''],
  [undefined, '', ''],
])('%s', (time, short, day) => {
  expect(formatChatTime(time, NOW)).toEqual(expect.stringMatching(short === '' ? /^$/ : short));
  expect(formatChatDay(time, NOW)).toEqual(expect.stringMatching(day === '' ? /^$/ : day));
});
