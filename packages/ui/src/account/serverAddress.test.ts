import { memoryStore } from '../offline/memoryStore';
import {
  configureServerAddress,
  currentServerAddress,
  normaliseServerAddress,
  saveServerAddress,
} from './serverAddress';

const KEY = 'vemora.serverAddress';
const BUILT_IN = 'https://api.example';

test.each([
  ['  192.168.1.20:4000// ', 'http://192.168.1.20:4000'],
  ['HTTPS://Api.Example/v1/', 'HTTPS://Api.Example/v1'],
  [' / / ', ''],
  ['http://', ''],
  ['HTTPS:', ''],
])('%p is used as %p', (text, address) => {
  expect(normaliseServerAddress(text)).toBe(address);
});

test('nothing can be saved before the application has configured it', async () => {
  await expect(saveServerAddress('a')).rejects.toThrow('configureServerAddress was not called');
});

test('the saved address replaces the built-in one at the next start', async () => {
  const storage = memoryStore();
  const apply = jest.fn();
  await configureServerAddress(storage, apply, BUILT_IN);
  expect(currentServerAddress()).toBe(BUILT_IN);
  await expect(saveServerAddress('test.example/')).resolves.toBe('http://test.example');
  expect(apply.mock.calls).toEqual([['http://test.example']]);

  await configureServerAddress(storage, apply, BUILT_IN);
  expect(currentServerAddress()).toBe('http://test.example');
  expect(apply).toHaveBeenCalledTimes(2);
});

test('an address chosen while the saved one is being read stays', async () => {
  const storage = memoryStore(new Map([[KEY, 'http://old.example']]));
  const apply = jest.fn();
  const start = configureServerAddress(storage, apply, BUILT_IN);
  await Promise.all([saveServerAddress('new.example'), start]);
  expect(apply.mock.calls).toEqual([['http://new.example']]);
});

test('storage that fails leaves the built-in address at start and fails a save', async () => {
  const storage = memoryStore();
  jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('locked'));
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  await configureServerAddress(storage, jest.fn(), BUILT_IN);
  expect(currentServerAddress()).toBe(BUILT_IN);
  await expect(saveServerAddress('new.example')).rejects.toThrow('full');
});
