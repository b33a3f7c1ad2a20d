import { AppState } from 'react-native';

function onChangeTo(wanted: (state: string) => boolean, listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (wanted(state)) listener();
  });
  return () => subscription.remove();
}

/** Calls the listener whenever the application comes back to the foreground. */
export const onForeground = (listener: () => void) =>
  onChangeTo((state) => state === 'active', listener);

/** Calls the listener whenever the application goes to the background. */
export const onBackground = (listener: () => void) =>
  onChangeTo((state) => state === 'background', listener);
