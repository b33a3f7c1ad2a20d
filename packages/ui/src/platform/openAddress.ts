import { Linking, Platform } from 'react-native';

const OPENABLE = /^(https?|mailto|tel):/i;

/** Whether an address that came from an answer or a person may be handed to the system. */
export const mayOpenAddress = (address: string): boolean => OPENABLE.test(address.trim());

/** A path below the page that is open, as the service names its files where it stands behind that page. */
const PATH_HERE = /^\/(?![\t\r\n]*[/\\])/;

/** The address without blanks around it; refused unless it may be opened. */
export function openableAddress(address: string): string {
  const wanted = address.trim();
  const isHere = Platform.OS === 'web' && PATH_HERE.test(wanted);
  if (!isHere && !mayOpenAddress(wanted)) throw new Error('This link cannot be opened.');
  return wanted;
}

/**
 * Opens an address outside the application. The one way out for the whole system: anything but a web
 * page, an e-mail or a phone call is refused, since it could start another application or a script.
 * One that the service must be asked for first goes through `openFoundAddress`.
 */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(openableAddress(address));
}
