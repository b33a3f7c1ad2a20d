/** @jest-environment jsdom */
import { Platform } from 'react-native';
import { openFoundAddress } from './openFoundAddress.web';

const newPage = () => ({
  opener: window as unknown,
  location: { replace: jest.fn() },
  close: jest.fn(),
});
const opens = (page: ReturnType<typeof newPage> | null) =>
  jest.spyOn(window, 'open').mockReturnValue(page as unknown as Window);

beforeEach(() => jest.replaceProperty(Platform, 'OS', 'web'));
afterEach(() => jest.restoreAllMocks());

test('the page opens with the press, and goes to its address once that is known', async () => {
  const page = newPage();
  const open = opens(page);
  let tell = (_address: string) => {};
  const opening = openFoundAddress(() => new Promise((resolve) => (tell = resolve)));
  expect(open).toHaveBeenCalledTimes(1);
  expect(page.location.replace).not.toHaveBeenCalled();
  tell('/files/1');
  await opening;
  expect(page.location.replace).toHaveBeenCalledWith('/files/1');
  expect(page.opener).toBeNull();
});

test.each([
  ['a refusal', () => Promise.reject(new Error('Gone.')), 'Gone.'],
  ['a script', async () => 'javascript:alert(1)', 'This link cannot be opened.'],
])('%s closes the empty page again', async (_what, find, message) => {
  const page = newPage();
  opens(page);
  await expect(openFoundAddress(find)).rejects.toThrow(message);
  expect(page.close).toHaveBeenCalled();
  expect(page.location.replace).not.toHaveBeenCalled();
});

test('a browser that allows no new page is told of', async () => {
  opens(null);
  await expect(openFoundAddress(async () => '/files/1')).rejects.toThrow('did not allow');
});
