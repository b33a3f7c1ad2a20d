import { AppState } from 'react-native';

function onChangeTo(wanted: (state: string) => boolean, listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (wanted(state)) listener();
  });
  return () => subscription.remove();
}

/** Whether the application is on screen now. Some platforms can't say at first: then it is. */
export const isInForeground = (): boolean =>
  AppState.currentState !== 'background' && AppState.currentState !== 'inactive';

/** Calls the listener whenever the application comes back to the foreground. */
export const onForeground = (listener: () => void) =>
  onChangeTo((state) => state === 'active', listener);

/** Calls the listener whenever the application goes to the background. */
export const onBackground = (listener: () => void) =>
  onChangeTo((state) => state === 'background', listener);

/** Calls the listener also when the application is only covered, as by the list of those that run. */
export const onLeavingForeground = (listener: () => void) =>
  onChangeTo((state) => state !== 'active', listener);
