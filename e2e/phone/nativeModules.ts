import { storageOf } from '../../packages/ui/src/testing/phone/storageModule';
import type { Device } from './device';
import type { Views } from './views';

const nothing = () => {};

/** What the application tells a module, without asking for anything, isn't spelled out here. */
const module = (answering: object = {}): object =>
  new Proxy(answering, { get: (all, name) => Reflect.get(all, name) ?? nothing });

/**
 * The native modules that React Native and its packages ask for, by their names; Expo's stand in `expoModules.ts`.
 * What one is asked, and answers, says its `Native….js` in the package.
 */
export function nativeModules(
  device: Device,
  views: Views,
  guarded: (run: () => void) => void,
): Record<string, object> {
  const { window, disk, opened } = device;
  const points = { ...window, scale: 1, fontScale: 1 };
  const links = module({
    getInitialURL: async () => null,
    openURL: async (address: string) => {
      opened.push(address);
    },
  });

  return {
    NativeReactNativeFeatureFlagsCxx: {},
    NativeDOMCxx: views.elements,
    NativeMicrotasksCxx: {
      queueMicrotask: (run: () => void) => queueMicrotask(() => guarded(run)),
    },
    NativeAnimatedModule: module(),
    NativeAnimatedTurboModule: module(),
    // Android reads the one, iOS the other.
    PlatformConstants: { getConstants: () => ({ Version: 35, osVersion: '18.5' }) },
    SourceCode: { getConstants: () => ({}) },
    DeviceInfo: { getConstants: () => ({ Dimensions: { window: points, screen: points } }) },
    AppState: module({
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: 'active' }),
    }),
    StatusBarManager: module({ getConstants: () => ({ HEIGHT: 24 }) }),
    KeyboardObserver: module(),
    IntentAndroid: links,
    LinkingManager: links,
    DeviceEventManager: {
      invokeDefaultBackPressHandler: () => {
        device.left = true;
      },
    },
    ImageLoader: module(),
    RNCAsyncStorage: storageOf(disk.storage),
  };
}
