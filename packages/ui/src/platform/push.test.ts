import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { push } from './push';

jest.unmock('./push');
jest.mock('expo-notifications/build/warnOfExpoGoPushUsage');
const mockToken = jest.fn(async () => 'token');
jest.mock('expo-notifications/build/PushTokenManager', () => ({
  __esModule: true,
  default: { addListener: () => {}, getDevicePushTokenAsync: () => mockToken() },
}));

jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: null } }));
const build = (config: object) => jest.replaceProperty(Constants, 'expoConfig', config as never);
const project = { extra: { eas: { projectId: 'vemora' } } };

afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  { on: 'ios', config: {}, carried: false },
  { on: 'ios', config: project, carried: true },
  { on: 'android', config: project, carried: false },
  {
    on: 'android',
    config: { ...project, android: { googleServicesFile: 'messaging.json' } },
    carried: true,
  },
] as const)(
  'a build for $on with $config carries push alerts: $carried',
  ({ on, config, carried }) => {
    jest.replaceProperty(Platform, 'OS', on);
    build(config);
    expect(push.inBuild()).toBe(carried);
  },
);

test('no token comes without a push project, nor from a device that never answers', async () => {
  build({});
  await expect(push.deviceToken()).rejects.toThrow('No "projectId" found');

  jest.useFakeTimers();
  build(project);
  mockToken.mockReturnValueOnce(new Promise(() => {}));
  const asked = expect(push.deviceToken()).rejects.toThrow('gave no push token');
  await jest.advanceTimersByTimeAsync(30_000);
  await asked;
});
