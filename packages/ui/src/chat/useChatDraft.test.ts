/*
 * Checks that drafts are kept per chat key outside the hook, and are dropped when another account
 * signs in.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeDevice } from '../testing/fakeDevice';
import { useChatDraft } from './useChatDraft';

const open = (key: string) =>
  renderHook<ReturnType<typeof useChatDraft>, string>(useChatDraft, { initialProps: key });

test('a draft outlives its screen, but not its account', () => {
  const device = fakeDevice();
  const first = open('a');
  act(() => first.result.current[1]('Hello'));
  first.rerender('b');
  expect(first.result.current[0]).toBe('');
  expect(open('a').result.current[0]).toBe('Hello');

  device.signIn('brian');
  expect(open('a').result.current[0]).toBe('');
  // A screen that is still there from before leaves nothing for the next account.
  act(() => first.result.current[1]('Secret'));
  // The first screen was moved to 'b' above, so its late text would show up here if it still wrote
  // to the shared drafts.
  expect(open('b').result.current[0]).toBe('');
});
