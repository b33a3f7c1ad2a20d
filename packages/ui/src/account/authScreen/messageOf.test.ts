import {
  NetworkUnavailableError,
  OfflineAuthoritativeActionError,
  RequestTimeoutError,
} from '../../offline/networkMonitor';
import { refusal } from '../../testing/refusal';
import { messageOf } from './messageOf';

const OFFLINE = 'You seem to be offline. Check your connection and try again.';
const UNEXPECTED = 'Something went wrong. Please try again.';

test.each([
  ['a refusal in its own words', refusal(400, 'Wrong code.'), 'Wrong code.'],
  ['a refusal without words', refusal(500, ''), UNEXPECTED],
  [
    'too many attempts that name a wait',
    refusal(429, 'Please wait 60 seconds'),
    'Please wait 60 seconds',
  ],
  [
    'too many attempts',
    refusal(429, 'Rate limited'),
    'Too many attempts. Please wait a few minutes and try again.',
  ],
  ['no connection', new NetworkUnavailableError(), OFFLINE],
  ['an action refused offline', new OfflineAuthoritativeActionError('do this'), OFFLINE],
  ["the platform's own connection error", new TypeError('Network request failed'), OFFLINE],
  ['no answer in time', new RequestTimeoutError(true), UNEXPECTED],
  ['what is no error at all', 'offline', UNEXPECTED],
])('%s', (_what, failure, message) => {
  expect(messageOf(failure)).toBe(message);
});
