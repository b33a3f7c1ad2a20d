import { Linking } from 'react-native';

/** The link that started the application, or nothing. */
export const startingLink = (): Promise<string | null> => Linking.getInitialURL();

/** Links that arrive while the application runs. Gives back the way to stop listening. */
export function onDeepLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
