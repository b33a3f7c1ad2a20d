import { Share } from 'react-native';

/** Browsers report a share sheet that was closed as a failure; phones don't. */
const CLOSED = 'AbortError';

/** Opens the device's share sheet with a message; fails where there is none. */
export async function shareText(message: string, title?: string): Promise<void> {
  await Share.share({ message, title }).catch((error: unknown) => {
    if ((error as Partial<Error> | undefined)?.name !== CLOSED) throw error;
  });
}
