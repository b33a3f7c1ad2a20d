import { LoadingSkeleton } from '@vemora/ui';
import { type ComponentType, useEffect, useState } from 'react';
import { sharedCode } from './sharedCode';

interface Loaded {
  Screen?: ComponentType;
  error?: unknown;
}

/**
 * A screen whose code is loaded when it is first opened. React's own `lazy` would hold a placeholder for
 * 300 ms once it has shown, though the code has long arrived. A load that fails (the connection went) is
 * forgotten, so that "Try again" on the notice that follows truly tries again.
 */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  let loaded: Loaded = {};
  // biome-ignore lint/correctness/noComponentHookFactories: made once per route, while the table loads
  return function LazyScreen() {
    const [{ Screen, error }, show] = useState(() => loaded);
    useEffect(() => {
      if (loaded.Screen) return;
      sharedCode()
        .then(load)
        .then(
          (screen) => {
            loaded = { Screen: screen };
            show(loaded);
          },
          (failure) => show({ error: failure ?? new Error('The screen could not be loaded.') }),
        );
    }, []);
    if (error) throw error;
    return Screen ? <Screen /> : <LoadingSkeleton shape="detail" label="Opening" />;
  };
}
