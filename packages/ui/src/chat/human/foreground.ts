import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/** Whether the application is on screen now. Some platforms can't say at first: then it is. */
export const isInForeground = (): boolean =>
  AppState.currentState !== 'background' && AppState.currentState !== 'inactive';

export function useForeground(): boolean {
  const [foreground, setForeground] = useState(isInForeground);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) =>
      setForeground(state === 'active'),
    );
    return () => subscription.remove();
  }, []);
  return foreground;
}
