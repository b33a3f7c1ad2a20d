import { type ReactNode, useEffect, useId, useSyncExternalStore } from 'react';

let content: ReactNode = null;
/** The locks that are up. The last one lies on top. */
let locks: readonly string[] = [];
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};
const topLock = () => locks.at(-1);
const contentNow = () => content;

function show(next: ReactNode) {
  content = next;
  tell();
}

/**
 * What is to be seen also while the application is locked. A lock covers the whole window, on phones in
 * a window of its own, so that its content has to be drawn inside it. There can be one of these.
 */
export function AboveLock({ children }: { children: ReactNode }) {
  const locked = useSyncExternalStore(subscribe, topLock) !== undefined;
  useEffect(() => {
    show(children);
    return () => show(null);
  }, [children]);
  return locked ? null : children;
}

/** Where a lock draws it. */
export function AboveLockPlace() {
  const id = useId();
  useEffect(() => {
    locks = [...locks, id];
    tell();
    return () => {
      locks = locks.filter((lock) => lock !== id);
      tell();
    };
  }, [id]);
  const shown = useSyncExternalStore(subscribe, contentNow);
  return useSyncExternalStore(subscribe, topLock) === id ? shown : null;
}
