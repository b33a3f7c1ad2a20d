import { readdirSync, readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import type { Device, Platform } from './device';
import { expo } from './expoModules';
import { nativeModules } from './nativeModules';
import { Views } from './views';

export function bundleFile(platform: Platform): string {
  const folder = `${process.env.PHONE_BUILDS}/_expo/static/js/${platform}`;
  return `${folder}/${readdirSync(folder)[0]}`;
}

/** React Native's number for what is written by `console.error`. */
const LOGGED_ERROR = 3;

/**
 * Starts the application that phones get, in a context that has nothing of Node or of a browser. React's own
 * renderer for phones draws it; what is native is stood in for.
 */
export function startApplication(device: Device) {
  const { clock, faults, platform } = device;
  const views = new Views(device);
  const callable = new Map<string, () => { emit(event: string, details: unknown): void }>();

  /** Runs a part of the application. What it throws would end it on a phone. */
  const guarded = (run: () => void) => {
    try {
      run();
    } catch (error) {
      faults.push(String((error as Error).stack ?? error));
    }
  };

  type Run = (...values: unknown[]) => void;
  const timer = (run: Run, after = 0, ...values: unknown[]) =>
    clock.start(() => guarded(() => run(...values)), after);
  const interval = (run: Run, every = 0) => clock.start(() => guarded(run), every, every);

  const phone = createContext({
    setTimeout: timer,
    setInterval: interval,
    clearTimeout: clock.stop,
    clearInterval: clock.stop,
    requestAnimationFrame: (run: Run) => timer(() => run(clock.now), 16),
    cancelAnimationFrame: clock.stop,
    nativePerformanceNow: () => clock.now,
    HermesInternal: { hasPromise: () => true },
    TextEncoder,
    nativeFabricUIManager: views.manager,
    nativeModuleProxy: nativeModules(device, views, guarded),
    RN$Bridgeless: true,
    RN$handleException: (error: Error) => faults.push(String(error.stack ?? error)),
    nativeLoggingHook: (text: string, level: number) => level === LOGGED_ERROR && faults.push(text),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$registerCallableModule: (name: string, make: never) => callable.set(name, make),
    expo: expo(device),
  });
  const file = bundleFile(platform);
  runInContext(readFileSync(file, 'utf8'), phone, file);
  guarded(() => phone.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {} }, 0));

  return {
    views,
    guarded,
    /** Says something to the application, as the system does. */
    tell: (event: string, details: unknown) =>
      guarded(() => callable.get('RCTDeviceEventEmitter')?.().emit(event, details)),
  };
}
