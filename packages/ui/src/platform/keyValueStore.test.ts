import { Platform } from 'react-native';
import { storageModule } from '../testing/phone/storageModule';
import { deviceStorage } from './keyValueStore';

const TOO_LONG = 'x'.repeat(3_000_000);

afterEach(() => jest.restoreAllMocks());

test('Android keeps the last value that it can read again', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await deviceStorage.setItem('draft', 'short');
  await expect(deviceStorage.setItem('draft', TOO_LONG)).rejects.toThrow('too long');
  await expect(deviceStorage.multiSet?.([['draft', TOO_LONG]])).rejects.toThrow('too long');
  expect(await deviceStorage.getItem('draft')).toBe('short');
});

test('several values that could not be written fail like one', async () => {
  jest
    .spyOn(storageModule, 'multiSet')
    .mockImplementation((_pairs, answer) => answer({ message: 'Disk full' }));
  await expect(deviceStorage.multiSet?.([['a', 'b']])).rejects.toThrow('Disk full');
});
