import { type ComponentType, lazy } from 'react';
import { sharedCode } from './sharedCode';

/**
 * A screen whose code is loaded when it is first opened. A load that fails (the connection went) is
 * forgotten, so that "Try again" on the notice that follows truly tries again.
 */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  const attempt = () =>
    sharedCode()
      .then(load)
      .then(
        (screen) => ({ default: screen }),
        (error) => {
          current = lazy(attempt);
          throw error;
        },
      );
  let current = lazy(attempt);
  // biome-ignore lint/correctness/noComponentHookFactories: made once per route, while the table loads
  return function LazyScreen() {
    const Current = current;
    return <Current />;
  };
}
