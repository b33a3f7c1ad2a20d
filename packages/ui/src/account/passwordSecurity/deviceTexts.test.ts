import { deviceIcon, deviceSubtitle, deviceTitle, relativeTime } from './deviceTexts';

const MINUTE = 60;
const HOUR = 60 * MINUTE;

test.each([
  [-HOUR, 'just now'],
  [89, 'just now'],
  [90, '2 minutes ago'],
  [59 * MINUTE + 29, '59 minutes ago'],
  [59 * MINUTE + 30, '1 hour ago'],
  [89 * MINUTE, '1 hour ago'],
  [35 * HOUR, '35 hours ago'],
  [36 * HOUR, '2 days ago'],
])('%i seconds are "%s"', (seconds, text) => {
  expect(relativeTime(0, seconds * 1000)).toBe(text);
});

test.each([
  ['Chrome on WINDOWS', 'laptop'],
  ['Web', 'laptop'],
  ['Android', 'smartphone'],
  [null, 'smartphone'],
])('a device of the platform %p is drawn as a %s', (platform, icon) => {
  expect(deviceIcon(platform)).toBe(icon);
});

test.each([
  [
    { current: true, deviceLabel: 'Operations app', platform: 'Android', app: 'OPERATOR' },
    'This device · Operations',
    'Operations app · Android',
  ],
  [{ current: true }, 'This device', 'Vemora app'],
  [
    { current: false, deviceLabel: 'Chrome', platform: 'Windows', app: 'constructor' },
    'Chrome · Windows · constructor',
    'Last activity unknown',
  ],
  [
    { current: false, deviceLabel: '', lastActiveAt: '1970-01-01T00:00:00Z' },
    'Unknown device',
    'Last active just now',
  ],
])('%p', (device, title, subtitle) => {
  expect(deviceTitle({ id: 'd', ...device })).toBe(title);
  expect(deviceSubtitle({ id: 'd', ...device }, 0)).toBe(subtitle);
});
