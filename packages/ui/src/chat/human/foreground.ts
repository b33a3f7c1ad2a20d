import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { isInForeground } from '../../platform/appActivity';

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
