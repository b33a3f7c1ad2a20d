import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useId, useSyncExternalStore } from 'react';

/** Forms with something typed and unsaved, by the screen and the record that they belong to. */
const unsaved = new Map<string, string>();
const watchers = new Set<() => void>();

const tell = () => {
  for (const watcher of watchers) watcher();
};
const watch = (watcher: () => void) => {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
};

export const SAVE_FIRST = 'Save or undo your changes first.';

const useRecordOnScreen = (of: string | undefined): string => {
  const screen = useContext(NavigationRouteContext)?.key;
  return [screen, of].join(' ');
};

/** While a form has unsaved changes, the steps of its record wait. */
export function useHoldsSteps(of: string | undefined, holds: boolean): void {
  const record = useRecordOnScreen(of);
  const form = useId();
  useEffect(() => {
    if (!holds) return undefined;
    unsaved.set(form, record);
    tell();
    return () => {
      unsaved.delete(form);
      tell();
    };
  }, [form, record, holds]);
}

/** For a step of a record: whether a form beside it holds something unsaved. */
export function useUnsaved(stepOf: string | undefined): boolean {
  const record = useRecordOnScreen(stepOf);
  return useSyncExternalStore(
    watch,
    () => stepOf !== undefined && [...unsaved.values()].includes(record),
  );
}
