import { Share } from 'react-native';

/** Hands a text to the device's share sheet under a file name. A browser saves it as that file. */
export async function shareFile(name: string, text: string): Promise<void> {
  await Share.share({ title: name, message: text });
}
