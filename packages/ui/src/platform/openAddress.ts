import { Linking } from 'react-native';

const OPENABLE = /^(https?|mailto|tel):/i;

/** Whether an address that came from an answer or a person may be handed to the system. */
export const mayOpenAddress = (address: string): boolean => OPENABLE.test(address.trim());

/**
 * Opens an address outside the application. The one way out for the whole system: anything but a web
 * page, an e-mail or a phone call is refused, since it could start another application or a script.
 */
export async function openAddress(address: string): Promise<void> {
  if (!mayOpenAddress(address)) throw new Error('This link cannot be opened.');
  await Linking.openURL(address.trim());
}
