import { Linking, Platform } from 'react-native';
import { openAddress } from './openAddress';

test.each<[typeof Platform.OS, string, boolean]>([
  ['android', ' https://vemora.test/a ', true],
  ['android', 'tel:+256700000000', true],
  ['android', 'intent://pay', false],
  ['android', '/files/1', false],
  ['web', '/files/1', true],
  ['web', '//elsewhere.test/1', false],
  ['web', '/\\elsewhere.test', false],
  ['web', 'javascript:alert(1)', false],
])('on %s, %s opens: %s', async (system, address, opens) => {
  jest.replaceProperty(Platform, 'OS', system);
  const opened = jest.spyOn(Linking, 'openURL').mockClear().mockResolvedValue(true);
  const opening = openAddress(address);
  if (opens) await opening;
  else await expect(opening).rejects.toThrow('This link cannot be opened.');
  expect(opened.mock.calls).toEqual(opens ? [[address.trim()]] : []);
  jest.restoreAllMocks();
});
