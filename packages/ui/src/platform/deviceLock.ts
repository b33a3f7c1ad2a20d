import { startActivityAsync } from 'expo-intent-launcher';
import {
  authenticateAsync,
  getEnrolledLevelAsync,
  hasHardwareAsync,
  type LocalAuthenticationError,
  SecurityLevel,
} from 'expo-local-authentication';
import { AppState, Linking } from 'react-native';
import { onForeground } from './appActivity';

/** The screen lock of the device: its PIN, pattern, passcode, fingerprint or face. */
export interface DeviceLock {
  /** Whether the device can read a fingerprint or a face. */
  hasBiometricHardware(): Promise<boolean>;
  isSetUp(): Promise<boolean>;
  /** Shows the device's own prompt; gives whether the person passed it. */
  confirm(prompt: string): Promise<boolean>;
  /** Settles when the person comes back, where the system tells. */
  openSettings(): Promise<void>;
}

/** The device has nothing to check the person by. */
const UNABLE: LocalAuthenticationError[] = ['not_available', 'not_enrolled', 'passcode_not_set'];

/** A prompt in the background is never answered on Android, and blocks every later one. */
const inForeground = () =>
  new Promise<void>((resolve) => {
    if (AppState.currentState !== 'background') return resolve();
    const stop = onForeground(() => {
      stop();
      resolve();
    });
  });

export const deviceLock: DeviceLock = {
  hasBiometricHardware: hasHardwareAsync,
  isSetUp: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  async confirm(prompt) {
    await inForeground();
    const result = await authenticateAsync({ promptMessage: prompt });
    if (!result.success && UNABLE.includes(result.error)) throw new Error();
    return result.success;
  },
  async openSettings() {
    try {
      await startActivityAsync('android.settings.SECURITY_SETTINGS');
    } catch {
      await Linking.openSettings();
    }
  },
};
