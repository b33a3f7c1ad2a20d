import { deviceStorage, type SessionVault } from '@vemora/ui';
import { Platform } from 'react-native';

const INSTALLED = 'vemora.installed';

/**
 * iPhones keep the secure store of an application that was deleted, and with it the sign-in, but not the
 * lock in front of it. So a fresh installation begins signed out.
 */
export async function forgetDeletedInstallation(vault: SessionVault): Promise<void> {
  if (Platform.OS !== 'ios' || (await deviceStorage.getItem(INSTALLED)) !== null) return;
  await vault.remove();
  await deviceStorage.setItem(INSTALLED, '1');
}
