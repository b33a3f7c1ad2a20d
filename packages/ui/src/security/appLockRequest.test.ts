import { isAppLockRequest } from './appLockRequest';

test.each([
  'How do I set my PIN?',
  'Remove the app lock',
  'remove my lock',
  'Where are the SECURITY SETTINGS',
  'I forgot my passcode.',
  'Turn on faceid',
  'please lock this app',
  'use pinned',
  'fingerprints',
])('"%s" is about locking the application', (text) => expect(isAppLockRequest(text)).toBe(true));

test.each([
  'Unlock the order',
  'lock the door',
  'unlock app',
  'my pinned chats',
  'app  lock',
  'surface id',
])('"%s" is not', (text) => expect(isAppLockRequest(text)).toBe(false));
